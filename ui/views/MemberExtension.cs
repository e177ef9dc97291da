/*
 * Collects the fields or methods declared by a type and its nearest base classes, and keeps each
 * result for later calls. The public extensions choose a cache and a reader, and Get either finds
 * the key or walks up the inheritance chain and stores what it read.
 */
using System.Reflection;

namespace Hotfix.Engine.Base.Extensions;

/// <summary>Cached member look-ups. Depth 1 covers the class itself, 2 also its base class, and so on.</summary>
public static class MemberExtension
{
    private const BindingFlags PublicInstance = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<Key, FieldInfo[]> _fields = [];
    private static readonly Dictionary<Key, MethodInfo[]> _methods = [];

    private readonly record struct Key(Type Type, BindingFlags Flags, int Depth)
    {
        public override string ToString() => $"{Type.FullName}.{(int)Flags}.{Depth}".Replace("Hotfix.Game.", "");
    }

    /// <summary>The public instance fields, most derived class first.</summary>
    public static FieldInfo[] GetFieldsEx(this Type type, int depth) => type.GetFieldsEx(PublicInstance, depth);

    /// <summary>The public instance methods, most derived class first.</summary>
    public static MethodInfo[] GetMethodsEx(this Type type, int depth) => type.GetMethodsEx(PublicInstance, depth);

    public static FieldInfo[] GetFieldsEx(this Type type, BindingFlags flags, int depth) =>
        Get(_fields, new(type, flags, depth), "Fields", static (level, flags) => level.GetFields(flags));

    public static MethodInfo[] GetMethodsEx(this Type type, BindingFlags flags, int depth) =>
        Get(_methods, new(type, flags, depth), "Methods", static (level, flags) => level.GetMethods(flags));

    private static T[] Get<T>(Dictionary<Key, T[]> cache, Key key, string kind, Func<Type, BindingFlags, T[]> read)
    {
        // Callers share the cached array itself, so writing to it would change the result of later
        // look-ups.
        if (cache.TryGetValue(key, out var members))
            return members;
        Logger.Debug(LogTagDef.Game, $"__Get{kind}WithCache Cache miss {key}");
        var found = new List<T>();
        int depth = key.Depth;
        // DeclaredOnly makes each level yield just its own members; without it, inherited ones
        // would appear again at the next level. For C : B : A and depth 2, this reads C, then B,
        // and stops.
        for (var level = key.Type; level != null && depth > 0; level = level.BaseType, depth--)
            found.AddRange(read(level, key.Flags | BindingFlags.DeclaredOnly));
        return cache[key] = [.. found];
    }
}
