using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.UI;

namespace Game;

/// <summary>Connects the shell to the game logic and the built-in server, which it does not reference.</summary>
/// <param name="logic">The game logic that the program was linked with.</param>
/// <param name="startServer">Starts the server that comes with the program.</param>
public sealed class GameProgram(GameLogic logic, Func<Task<OwnServerStart>> startServer)
{
    private Task<OwnServerStart>? _serverStart;

    public static GameProgram Current { get; private set; } = null!;

    public GameLogic Logic => logic;

    /// <summary>Opens the bootstrap scene, which runs the rest of the start.</summary>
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

    /// <summary>Starts the built-in server, once, if the configuration has no address. Returns null when another server is used.</summary>
    public async Task<OwnServerStart?> ChooseServer(GameConfig config)
    {
        if (config.platformUrl.Length > 0)
            return null;
        var start = await (_serverStart ??= GameLoop.Current.Background.Run(startServer));
        config.platformUrl = start.Address;
        return start;
    }
}
