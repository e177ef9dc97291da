using System.Reflection;

namespace Hotfix.Engine.Base.Extensions;

/// <summary>The public members of a class, looked up once for each class and depth. Depth 1 is the class itself, 2 its base class, too, and so on.</summary>
public static class MemberExtension
{
    private const BindingFlags Flags = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<(Type, int), FieldInfo[]> _fields = [];
    private static readonly Dictionary<(Type, int), MethodInfo[]> _methods = [];

    public static FieldInfo[] GetFieldsEx(this Type type, int depth) => Get(_fields, type, depth, static t => t.GetFields(Flags));

    public static MethodInfo[] GetMethodsEx(this Type type, int depth) => Get(_methods, type, depth, static t => t.GetMethods(Flags));

    private static T[] Get<T>(Dictionary<(Type, int), T[]> cache, Type type, int depth, Func<Type, T[]> read)
    {
        if (cache.TryGetValue((type, depth), out var members))
            return members;
        Logger.Debug(LogTagDef.Game, $"Look up the members of {type}, depth {depth}");
        var found = new List<T>();
        for (var level = type; level != null && depth > 0; level = level.BaseType, depth--)
            found.AddRange(read(level));
        return cache[(type, depth)] = [.. found];
    }
}
