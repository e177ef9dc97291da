using System.Net;
using Clientproto;
using GameEngine;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalServer;

/// <summary>
/// Account server, game server and version service in one, for play without a backend. Only this machine can reach it. Starting and
/// stopping do not need the game's thread, so the game loop may block on them.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>The largest request in bytes, ten times the upload of a full island.</summary>
    private const int LargestRequest = 2 << 20;

    /// <summary>How long running requests may take to finish at shutdown.</summary>
    private static readonly TimeSpan _shutdownTimeout = TimeSpan.FromSeconds(1);

    private readonly FileStream _folderLock;
    private readonly GameService _game;
    private readonly HttpFront _front;
    private readonly KestrelServer _http;

    private GameServer(ServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        _folderLock = Lock(Path.Combine(options.DataFolder, "lock"));
        var store = new PlayerStore(options.DataFolder, options.LogError);
        _game = new GameService(store, options.Rules, options.Clock, options.Random);
        _front = new HttpFront(_game, options);

        // Bare Kestrel: a generic host would take the console's signals from the game and read settings from the environment.
        var settings = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LargestRequest } };
        settings.Listen(IPAddress.Loopback, options.Port);
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        _http = new KestrelServer(Options.Create(settings), sockets, NullLoggerFactory.Instance);
    }

    /// <summary>The platform address of the client's configuration, without a slash at the end.</summary>
    public string Address => _http.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.Single();

    /// <summary>Lets tests make a command fail. It is called for every command.</summary>
    public Func<ID, Mishap?>? Mishaps
    {
        get => _front.Mishaps;
        set => _front.Mishaps = value;
    }

    /// <exception cref="FolderInUseException">The game runs already.</exception>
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

    /// <summary>
    /// Links a damaged or lost machine id to the existing island, so that the login does not start a new one: to the island of the device
    /// id, or else the only one in the folder. The program that owns the data folder calls this before the login.
    /// </summary>
    public SaveDamage KeepIslandOf(string machineId, string deviceId) => _game.KeepIslandOf(machineId, deviceId);

    public async ValueTask DisposeAsync()
    {
        using var timeout = new CancellationTokenSource(_shutdownTimeout);
        await _http.StopAsync(timeout.Token).ConfigureAwait(false);
        _http.Dispose();
        await _folderLock.DisposeAsync().ConfigureAwait(false);
    }

    private static FileStream Lock(string file)
    {
        try
        {
            return SafeFile.WhenFree(() => new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException error) when (SafeFile.IsHeld(error))
        {
            throw new FolderInUseException(error);
        }
    }
}
