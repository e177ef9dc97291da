using Game.Constant;
using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game;

/// <summary>What the shell cannot refer to, put together by the program that runs it.</summary>
/// <param name="logic">The game logic that the program was linked with.</param>
/// <param name="startServer">Starts the server that comes with the program.</param>
public sealed class GameProgram(GameLogic logic, Func<Task<OwnServerStart>> startServer)
{
    private Task<OwnServerStart>? _serverStart;

    public static GameProgram Current { get; private set; } = null!;

    public GameLogic Logic => logic;

    /// <summary>Opens the first scene; everything else follows from there.</summary>
    public async Task Open()
    {
        Current = this;
        ComponentRegistry.Add(typeof(AnimationList).Assembly);
        ComponentRegistry.Add(typeof(UIText).Assembly);
        ComponentRegistry.Add(typeof(GameProgram).Assembly);
        var scenes = GameLoop.Current.Scenes;
        if (await scenes.LoadAsync("Hotfix") is { } first)
            scenes.SetActive(first);
    }

    /// <summary>A configuration without an address plays against the program's own server, which starts at the first call. Null for another server.</summary>
    public async Task<OwnServerStart?> ChooseServer(GameConfig config)
    {
        if (config.platformUrl.Length > 0)
            return null;
        try
        {
            var start = await (_serverStart ??= GameLoop.Current.Background.Run(startServer));
            config.platformUrl = start.Address;
            return start;
        }
        catch (Exception exception)
        {
            // The check of the version will find nobody, and tell the player.
            Logger.Error(LogTagDef.Network, "The game's own server did not start: {0}", exception.Message);
            return null;
        }
    }
}
