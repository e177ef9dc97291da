using System.Net;
using Clientproto;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalServer;

/// <summary>
/// Account server, game server and version service in one, for play without a backend. Reachable from this machine only.
/// The game's loop may wait for its start and its end: neither needs that thread.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>Requests that still run get this long at the end.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(1);

    private readonly FileStream _folderLock;
    private readonly HttpFront _front;
    private readonly KestrelServer _http;

    private GameServer(ServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        _folderLock = new FileStream(Path.Combine(options.DataFolder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        var store = new PlayerStore(options.DataFolder, options.Log);
        _front = new HttpFront(new GameService(store, options.Rules, options.Clock, options.Random), options);

        // Bare Kestrel: a generic host would take the console's signals from the game and read settings from the environment.
        var settings = new KestrelServerOptions { AddServerHeader = false };
        settings.Listen(IPAddress.Loopback, options.Port);
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        _http = new KestrelServer(Options.Create(settings), sockets, NullLoggerFactory.Instance);
    }

    /// <summary>The platform address of the client's configuration, without a slash at the end.</summary>
    public string Address => _http.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.Single();

    /// <summary>Asked at every command; for tests.</summary>
    public Func<ID, Mishap?>? Mishaps
    {
        get => _front.Mishaps;
        set => _front.Mishaps = value;
    }

    /// <exception cref="IOException">Another server uses the folder: the game runs already.</exception>
    public static async Task<GameServer> StartAsync(ServerOptions options, CancellationToken cancellation = default)
    {
        var server = new GameServer(options);
        try
        {
            await server._http.StartAsync(server._front, cancellation).ConfigureAwait(false);
            return server;
        }
        catch
        {
            await server.DisposeAsync().ConfigureAwait(false);
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(_patience);
        await _http.StopAsync(patience.Token).ConfigureAwait(false);
        _http.Dispose();
        await _folderLock.DisposeAsync().ConfigureAwait(false);
    }
}
