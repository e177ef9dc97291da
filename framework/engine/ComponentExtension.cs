using System.Reflection;
using GameEngine;

namespace Ostrel.Core.Extensions;

public static class ComponentExtension
{
    private const BindingFlags Flags = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Takes over what the class itself declares; null, and no change, when the other is of another class.</summary>
    public static T? GetCopyOf<T>(this Component comp, T other)
        where T : Component
    {
        var type = comp.GetType();
        if (type != other.GetType())
            return null;
        foreach (
            var property in type.GetProperties(Flags).Where(property => property.CanWrite && property.GetIndexParameters().Length == 0)
        )
            try
            {
                property.SetValue(comp, property.GetValue(other));
            }
            catch (TargetInvocationException)
            {
                // One that cannot be set now is as good as one that cannot be written.
            }
        foreach (var field in type.GetFields(Flags))
            field.SetValue(comp, field.GetValue(other));
        return comp as T;
    }
}
