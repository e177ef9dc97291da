using Game;
using Game.Constant;
using GameEngine;
using Hotfix.Game.Modules.Login;
using LocalServer;
using Ostrel.Core.Loggers;

namespace Desktop;

/// <summary>Puts the game together: the shell, the game logic that it starts, and the server that both play against.</summary>
/// <param name="changeServer">Lets a test give the server its own clock and random generator.</param>
internal sealed class Parts(Func<ServerOptions, ServerOptions>? changeServer = null) : IAsyncDisposable
{
    /// <summary>Null until the server has started, and when the configuration names an external one.</summary>
    public GameServer? Server { get; private set; }

    public void Start() => new GameProgram(new(Hotfix.Program.Start, Hotfix.Program.OnApplicationQuit), StartServer).Open().Forget();

    public async ValueTask DisposeAsync()
    {
        if (Server is not null)
            await Server.DisposeAsync();
    }

    private async Task<OwnServerStart> StartServer()
    {
        var loop = GameLoop.Current;
        var options = new ServerOptions
        {
            DataFolder = Path.Combine(loop.Services.UserFolder, "server"),
            Rules = TableRules.Read(name => loop.Assets.Pack.Read($"{GameApp.ConfigsPath}/{name}")),
            Log = static line => Logger.Debug(LogTagDef.Network, "{0}", line),
            LogError = static line => Logger.Error(LogTagDef.Network, "{0}", line),
        };
        try
        {
            Server = await GameServer.StartAsync(changeServer?.Invoke(options) ?? options);
            return Server.KeepIslandOf(LoginModule.GetLoginInfo(), loop.Device.Id) switch
            {
                SaveDamage.LastUpload => new(Server.Address, "ID_START_OLDER_SAVE"),
                SaveDamage.Everything => new(Server.Address, "ID_START_ISLAND_LOST"),
                _ => new(Server.Address),
            };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.Error(LogTagDef.Network, "The game's own server did not start: {0}", error.Message);
            return new("", error is FolderInUseException ? "ID_START_RUNS_ALREADY" : "ID_START_FOLDER_NOT_WRITABLE");
        }
    }
}
