namespace LocalServer;

public sealed record ServerOptions
{
    /// <summary>Where the players are kept. Only one server at a time may use it.</summary>
    public required string DataFolder { get; init; }

    public required GameRules Rules { get; init; }

    /// <summary>The port to listen on; 0 for any free one.</summary>
    public int Port { get; init; }

    public ClientVersion ClientVersion { get; init; } = new();

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Draws the seeds that logins hand to the client.</summary>
    public Random Random { get; init; } = new();

    /// <summary>Receives log lines from any thread. They name commands and players, never credentials.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>As <see cref="Log"/>, for damaged files and failed commands.</summary>
    public Action<string> LogError { get; init; } = _ => { };
}
