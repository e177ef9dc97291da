using Game;
using Game.Constant;
using GameEngine;
using LocalServer;
using Ostrel.Core.Loggers;

namespace Desktop;

/// <summary>Puts the game together: the shell, the game logic that it starts, and the server that both play against.</summary>
internal sealed class Parts : IAsyncDisposable
{
    private GameServer? _server;

    public void Start() => new GameProgram(new(Hotfix.Program.Start, Hotfix.Program.OnApplicationQuit), StartServer).Open().Forget();

    public async ValueTask DisposeAsync()
    {
        if (_server is not null)
            await _server.DisposeAsync();
    }

    private async Task<string> StartServer()
    {
        var loop = GameLoop.Current;
        _server = await GameServer.StartAsync(
            new()
            {
                DataFolder = Path.Combine(loop.Services.UserFolder, "server"),
                Rules = TableRules.Read(name => loop.Assets.Pack.Read($"{GameApp.ConfigsPath}/{name}")),
                Log = static line => Logger.Debug(LogTagDef.Network, line),
            }
        );
        return _server.Address;
    }
}
