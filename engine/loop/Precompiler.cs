using System.Reflection;
using System.Runtime.CompilerServices;

namespace GameEngine;

/// <summary>Compiles code before it is called. It runs none of it, so the game is the same with and without.</summary>
public static class Precompiler
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>All methods but generic ones, and the code that copies components. May be called from any thread.</summary>
    public static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes().Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))))
        {
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (
                    method is { IsAbstract: false, ContainsGenericParameters: false }
                    && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
                )
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
            if (!type.IsAbstract && type.IsSubclassOf(typeof(Component)) && type.GetConstructor([]) != null)
                ComponentType.Of(type);
        }
    }
}
