using System.Reflection;
using System.Runtime.Loader;

namespace Game;

/// <summary>
/// Runs the game logic as a module of its own, apart from the one that the program was linked with, so that it can be exchanged without
/// building the program anew. Everything else is shared, which is why both understand each other's objects.
/// </summary>
public static class ScriptHostManager
{
    private const string TypeName = "Hotfix.Program",
        StartMethodName = "Start",
        EndMethodName = "OnApplicationQuit";

    public static GameLogic Load()
    {
        var domain = new AssemblyLoadContext("Hotfix");
        var module = domain.LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, "Hotfix.dll"));
        var program = module.GetType(TypeName, throwOnError: true)!;
        return new(Entry(program, StartMethodName), Entry(program, EndMethodName));
    }

    private static Action Entry(Type program, string name) =>
        program.GetMethod(name, BindingFlags.Public | BindingFlags.Static)?.CreateDelegate<Action>()
        ?? throw new MissingMethodException(program.FullName, name);
}
