using System.Diagnostics;
using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;
using GameEngine;

namespace Desktop;

/// <summary>
/// Compiles the game on another thread while the splash is shown. Else each method is compiled in the frame that first calls it, and the first
/// merge, upload or window drops frames.
/// </summary>
internal static class WarmUp
{
    /// <param name="profileFolder">
    /// Where the runtime records what else it compiled in this run, mostly generic code, for the next run.
    /// </param>
    public static Task Start(string profileFolder)
    {
        if (Environment.ProcessorCount == 1)
            return Task.CompletedTask;
        // The assemblies that the first screens need come first.
        Assembly[] assemblies =
        [
            typeof(GameLoop).Assembly,
            typeof(Ostrel.UI.UIText).Assembly,
            typeof(Game.GameApp).Assembly,
            typeof(Hotfix.Program).Assembly,
            typeof(Clientproto.SetData).Assembly,
            typeof(Ostrel.Core.Loggers.Logger).Assembly,
        ];
        // Module initializers register components, which must not happen on two threads at once.
        foreach (var assembly in assemblies)
            RuntimeHelpers.RunModuleConstructor(assembly.ManifestModule.ModuleHandle);
        return Task.Factory.StartNew(() => Guard.Run(() => Compile(assemblies, profileFolder)), TaskCreationOptions.LongRunning);
    }

    private static void Compile(Assembly[] assemblies, string profileFolder)
    {
        Array.ForEach(assemblies, Precompiler.Compile);
        _ = new StackTrace(fNeedFileInfo: true); // preloads the symbol reader, which the first logged warning needs

        // The profile starts last, because it cannot hold all the methods that were just compiled.
        ProfileOptimization.SetProfileRoot(profileFolder);
        ProfileOptimization.StartProfile("compiled.profile");
    }
}
