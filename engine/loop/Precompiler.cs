using System.Reflection;
using System.Runtime.CompilerServices;

namespace GameEngine;

/// <summary>
/// Compiles the game's code on another thread while the splash is shown. Else each method is compiled in the frame that first calls it, and the
/// first merge, upload or window drops frames. It runs none of that code, so the game is the same with and without it.
/// </summary>
public static class Precompiler
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Compiles the assemblies in their order. With a single core that would only slow the game down.</summary>
    public static void Start(params Assembly[] assemblies)
    {
        if (Environment.ProcessorCount > 1)
            new Thread(() => Array.ForEach(assemblies, Compile)) { Name = nameof(Precompiler), IsBackground = true }.Start();
    }

    private static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes().Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))))
        {
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (method is { IsAbstract: false, ContainsGenericParameters: false } && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl))
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
            if (!type.IsAbstract && type.IsSubclassOf(typeof(Component)) && type.GetConstructor([]) != null)
                ComponentType.Of(type);
        }
    }
}
