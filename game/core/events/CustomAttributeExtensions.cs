/*
 * Looks up attributes by reflection once per key and answers repeated requests from a static
 * dictionary. The other overloads all lead to GetCustomAttributesEx with a member, which alone
 * touches the cache.
 */
using System.Reflection;

namespace Hotfix.Engine.Base.Extensions.Attribute;

/// <summary>Cached attribute look-ups. Views and modules ask for the same attributes whenever they bind.</summary>
public static class CustomAttributeExtensions
{
    /// <summary>
    /// The inherit flag is part of the key because it can change which attributes are found.
    /// </summary>
    private readonly record struct Key(Type Source, MemberInfo Member, Type Attribute, bool Inherit)
    {
        /// <summary>
        /// Shortens the key for the log message; cache look-ups compare the four fields, not this
        /// text.
        /// </summary>
        public override string ToString() => $"{Source}.{Member.Name}.{Attribute.Name}".Replace("Hotfix.Game.", "");
    }

    private static readonly Dictionary<Key, object> _cache = [];

    /// <summary>Returns the first attribute of this type on the class itself.</summary>
    public static T? GetCustomAttributeEx<T>(this Type sourceType, bool inherit)
        where T : System.Attribute => sourceType.GetCustomAttributeEx<T>(sourceType, inherit);

    public static T? GetCustomAttributeEx<T>(this Type sourceType, MemberInfo member, bool inherit)
        where T : System.Attribute => sourceType.GetCustomAttributesEx<T>(member, inherit) is [var first, ..] ? first : null;

    public static IReadOnlyList<T> GetCustomAttributesEx<T>(this Type sourceType, bool inherit)
        where T : System.Attribute => sourceType.GetCustomAttributesEx<T>(sourceType, inherit);

    public static IReadOnlyList<T> GetCustomAttributesEx<T>(this Type sourceType, MemberInfo member, bool inherit)
        where T : System.Attribute
    {
        var key = new Key(sourceType, member, typeof(T), inherit);
        if (_cache.TryGetValue(key, out object? cached))
            return (T[])cached;
        Logger.Debug(LogTagDef.Game, $"__GetAttributesWithCache Cache miss {key}");
        // Reflection returns an array typed as T[], which makes the cast valid. An empty result is
        // cached too, and later callers share the same array and attribute objects.
        var found = (T[])member.GetCustomAttributes(typeof(T), inherit);
        _cache[key] = found;
        return found;
    }
}
