using System.Reflection;
using System.Runtime.CompilerServices;

namespace GameEngine;

/// <summary>JIT-compiles methods ahead of their first call, without running them.</summary>
public static class Precompiler
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Compiles all non-generic methods and the copiers of components. Thread-safe.</summary>
    public static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes().Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))))
        {
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (
                    method is { IsAbstract: false, ContainsGenericParameters: false }
                    && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
                )
                {
                    method.MethodHandle.GetFunctionPointer(); // without it, methods that implement an interface are left out
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
                }
            if (!type.IsAbstract && type.IsSubclassOf(typeof(Component)) && type.GetConstructor([]) != null)
                ComponentType.Of(type);
        }
    }
}
