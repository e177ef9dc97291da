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
    /// <summary>Bytes; ten times the upload of a full island.</summary>
    private const int LargestRequest = 2 << 20;

    /// <summary>Requests that still run get this long at the end.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(1);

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

    /// <summary>Asked at every command; for tests.</summary>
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
    /// For the program that owns the data folder, before its player signs in. A machine id that was damaged or lost must not begin a new
    /// island beside the old one: from now on it opens the island of the device id, or else the only one in the folder.
    /// </summary>
    public SaveDamage KeepIslandOf(string machineId, string deviceId) => _game.KeepIslandOf(machineId, deviceId);

    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(_patience);
        await _http.StopAsync(patience.Token).ConfigureAwait(false);
        _http.Dispose();
        await _folderLock.DisposeAsync().ConfigureAwait(false);
    }

    private static FileStream Lock(string file)
    {
        // "Would block" on Linux and macOS, and the sharing violation of Windows.
        int[] inUse = [11, 35, unchecked((int)0x80070020)];
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (inUse.Contains(error.HResult))
        {
            throw new FolderInUseException(error);
        }
    }
}
