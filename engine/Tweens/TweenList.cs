/*
 * Takes a clock that its step only discards, so stepping changes nothing.
 */
namespace GameEngine;

public sealed class TweenList(Clock clock)
{
    internal void Step() => _ = clock;
}
