using System.Reflection;

namespace Hotfix.Engine.Views;

public interface IEventBinding
{
    /// <summary>Makes a method of a view the only listener of a widget event.</summary>
    bool Binding(View view, MethodInfo method, ComponentEventAttribute attribute);
}
