using System.Reflection;

namespace GameEngine;

/// <summary>Finds component types by the names that templates use. Layers above add their assemblies; of two equal names the later one wins.</summary>
public static class ComponentRegistry
{
    private static readonly Dictionary<string, Type> _types = Collect(typeof(Component).Assembly, []);

    public static void Add(Assembly assembly) => Collect(assembly, _types);

    /// <summary>Falls back from "UIImage" to the engine's "Image", and so on, when the widget assembly is not registered.</summary>
    public static Type? Find(string name) =>
        _types.GetValueOrDefault(name) ?? (name.StartsWith("UI", StringComparison.Ordinal) ? _types.GetValueOrDefault(name[2..]) : null);

    private static Dictionary<string, Type> Collect(Assembly assembly, Dictionary<string, Type> types)
    {
        foreach (var type in assembly.GetTypes())
            if (
                type is { IsAbstract: false, IsGenericTypeDefinition: false }
                && type.IsSubclassOf(typeof(Component))
                && !type.IsSubclassOf(typeof(Transform))
                && type != typeof(Transform)
            )
                types[type.Name] = type;
        return types;
    }
}
