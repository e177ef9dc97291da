namespace GameEngine;

/// <summary>
/// Awaitable delays: <c>await Wait.Milliseconds(500, DestroyToken);</c> A cancelled wait throws a cancellation exception.
/// </summary>
public static class Wait
{
    /// <summary>Waits in game time. A wait of 0 ends in the next frame.</summary>
    public static Task Milliseconds(double milliseconds, CancellationToken token = default) =>
        GameLoop.Current.Waits.Time(milliseconds / 1000, token);

    public static Task Seconds(double seconds, CancellationToken token = default) => GameLoop.Current.Waits.Time(seconds, token);

    public static Task NextFrame(CancellationToken token = default) => GameLoop.Current.Waits.Frames(1, token);

    public static Task Frames(int count, CancellationToken token = default) => GameLoop.Current.Waits.Frames(count, token);

    /// <summary>Completes after this frame has been drawn.</summary>
    public static Task EndOfFrame(CancellationToken token = default) => GameLoop.Current.Waits.EndOfFrame(token);

    /// <summary>Completes when the condition holds. It is checked immediately and then once per frame.</summary>
    public static async Task Until(Func<bool> condition, CancellationToken token = default)
    {
        token.ThrowIfCancellationRequested();
        while (!condition())
            await NextFrame(token);
    }
}
