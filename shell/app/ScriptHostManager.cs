using Game.Constant;
using Ostrel.Core.Loggers;

namespace Game;

/// <summary>
/// Runs the game logic from its own file, so that it can be replaced without rebuilding the program. All other assemblies are shared with
/// the shell, so both sides use the same types.
/// </summary>
public static class ScriptHostManager
{
    private const string AssemblyProgramTypeName = "Hotfix.Program",
        AssemblyProgramStartMethodName = "Start",
        AssemblyProgramEndMethodName = "OnApplicationQuit";

    /// <summary>Fails when the module or one of its two entries is missing; the log says which.</summary>
    public static GameLogic LoadScriptHost()
    {
        if (
            AssemblyManager.LoadAssembly() is not { } module
            || module.FindMethod(AssemblyProgramTypeName, AssemblyProgramStartMethodName) is not { } start
            || module.FindMethod(AssemblyProgramTypeName, AssemblyProgramEndMethodName) is not { } end
        )
            throw new InvalidOperationException($"There is no game logic in {AssemblyManager.ModulePath}.");
        Logger.Info(LogTagDef.Game, "The script host has loaded the game logic.");
        return new(start, end);
    }
}
