/*
 * Its level decides which factories of View accept a class; subclasses inherit it.
 */
namespace Hotfix.Engine.Views;

[AttributeUsage(AttributeTargets.Class)]
public sealed class ViewLevelAttribute(ViewLevel viewLevel) : Attribute
{
    public ViewLevel GetViewLevel() => viewLevel;
}
