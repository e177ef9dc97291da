using System.Reflection;
using GameEngine;

namespace Platform;

/// <summary>Runs the module that this program was built with, and no other: nothing is downloaded, and no file is looked for.</summary>
public sealed class ScriptHost : IScriptHost
{
    private const string Module = "Hotfix";
    private Assembly? _module;

    public Task<bool> Start()
    {
        try
        {
            _module = Assembly.Load(Module);
        }
        catch (Exception error) when (error is IOException or BadImageFormatException)
        {
            EngineLog.Error($"The game logic \"{Module}\" is not part of this program: {error.Message}");
        }
        return Task.FromResult(_module is not null);
    }

    public bool Invoke(string type, string method)
    {
        if (_module?.GetType(type)?.GetMethod(method, BindingFlags.Public | BindingFlags.Static, []) is not { } found)
        {
            EngineLog.Warning($"The game logic has no {type}.{method}.");
            return false;
        }
        found.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);
        return true;
    }
}
