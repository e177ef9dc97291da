namespace GameEngine;

/// <summary>The outside world of a game. <c>desktop/</c> builds the real one, tests one that records.</summary>
public sealed record Services(IGraphics Graphics, ISoundDevice Sound, IInputSource Input, IWindow Window, TimeProvider Time)
{
    /// <summary>What the content build wrote.</summary>
    public required string ContentFolder { get; init; }
    /// <summary>Preferences, saved purchases and logs of this user.</summary>
    public required string UserFolder { get; init; }
}
