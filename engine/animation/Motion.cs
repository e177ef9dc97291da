namespace GameEngine;

/// <summary>A movement from the list of motions, which any object can make.</summary>
public sealed class Motion
{
    /// <summary>Something that happens at a moment: a method that is called, or a child that is shown or hidden.</summary>
    public readonly record struct Mark<T>(float Time, T Value);

    /// <summary>What moves or switches a child.</summary>
    public sealed record Part(string Path, PoseTrack? Poses, Mark<bool>[] Shown);

    public required string Name { get; init; }

    /// <summary>Seconds.</summary>
    public required float Length { get; init; }
    public required bool Loops { get; init; }

    /// <summary>Each object starts up to so many seconds later, so that neighbours don't nod as one.</summary>
    public required float Scatter { get; init; }

    /// <summary>Sets the object's own scale to 1 first.</summary>
    public required bool Unscales { get; init; }

    /// <summary>How the object itself moves.</summary>
    public required PoseTrack Poses { get; init; }
    public required Part[] Parts { get; init; }

    /// <summary>Methods of components on the object, in their order.</summary>
    public required Mark<string>[] Calls { get; init; }
}
