namespace GameEngine;

/// <summary>The clips and particles that play.</summary>
public sealed class ClipList(Clock clock)
{
    internal void Step() => _ = clock;
}
