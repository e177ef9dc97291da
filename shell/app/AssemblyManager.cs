using System.Reflection;
using System.Runtime.Loader;
using Game.Constant;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Game;

/// <summary>Loads the game logic from its file beside the content, separately from the assembly that the program was linked with.</summary>
public sealed class AssemblyManager
{
    /// <summary>Relative to the folder of the shipped data.</summary>
    public const string ModulePath = "Assemblies/Hotfix.dll";

    private readonly Assembly _module;

    private AssemblyManager(Assembly module) => _module = module;

    /// <summary>Logs errors and returns null when the file is missing or is not an assembly.</summary>
    public static AssemblyManager? LoadAssembly()
    {
        try
        {
            return new(new AssemblyLoadContext("Hotfix").LoadFromStream(new MemoryStream(ReadDll())));
        }
        catch (BadImageFormatException)
        {
            Logger.Error(LogTagDef.Game, "Load HotUpdate Scripts failed");
            return null;
        }
    }

    public void AssemblyInvoke(string typeName, string methodName) => FindMethod(typeName, methodName)?.Invoke();

    /// <summary>Finds a public static method without parameters. Logs a warning and returns null when there is none.</summary>
    public Action? FindMethod(string typeName, string methodName)
    {
        if (_module.GetType(typeName) is not { } type)
            Logger.Warning(LogTagDef.Game, "Cannot find type {0} in external assembly", typeName);
        else if (type.GetMethod(methodName, BindingFlags.Public | BindingFlags.Static) is not { } method)
            Logger.Warning(LogTagDef.Game, "Cannot find method {0} in type {1}", methodName, typeName);
        else
            return method.CreateDelegate<Action>();
        return null;
    }

    private static byte[] ReadDll()
    {
        string path = PathUtils.StreamingAssetURLForPath(ModulePath);
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.Error(LogTagDef.Game, "Download dll({0}) Error: {1}", path, error.Message);
            return [];
        }
    }
}
