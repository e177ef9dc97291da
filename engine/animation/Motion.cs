namespace GameEngine;

/// <summary>A keyframe animation of content/motions.xml, which any object can play.</summary>
public sealed class Motion
{
    /// <summary>A timed event: a method call, or a child being shown or hidden.</summary>
    public readonly record struct Mark<T>(float Time, T Value);

    /// <summary>The poses and visibility changes of one child.</summary>
    public sealed record Part(string Path, PoseTrack? Poses, Mark<bool>[] Shown);

    public required string Name { get; init; }

    /// <summary>Seconds.</summary>
    public required float Length { get; init; }
    public required bool Loops { get; init; }

    /// <summary>The largest random start delay in seconds, so that neighbours do not move in unison.</summary>
    public required float Scatter { get; init; }

    /// <summary>When set, playing the motion resets the object's own scale to 1.</summary>
    public required bool Unscales { get; init; }

    /// <summary>The poses of the object itself.</summary>
    public required PoseTrack Poses { get; init; }
    public required Part[] Parts { get; init; }

    /// <summary>The component methods to call by name, in time order.</summary>
    public required Mark<string>[] Calls { get; init; }
}
