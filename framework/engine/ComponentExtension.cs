using System.Reflection;
using GameEngine;

namespace Ostrel.Core.Extensions;

public static class ComponentExtension
{
    private const BindingFlags Flags = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Copies the fields and properties that the class itself declares. Returns null and copies nothing when the classes differ.
    /// </summary>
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
                // A property whose setter throws is skipped like a read-only one.
            }
        foreach (var field in type.GetFields(Flags))
            field.SetValue(comp, field.GetValue(other));
        return comp as T;
    }
}
