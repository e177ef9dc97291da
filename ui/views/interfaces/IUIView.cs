/*
 * Extends an object view with its UI attribute, which may be null, and anchored placement.
 */
namespace Hotfix.Engine.Views;

public interface IUIView : IObjectView
{
    UIViewAttribute? GetViewAttribute();
    void SetAnchoredPosition(float x, float y);
}
