namespace GameEngine;

/// <summary>Waits for game code: <c>await Wait.Milliseconds(500, DestroyToken);</c> A cancelled wait ends as a cancellation.</summary>
public static class Wait
{
    /// <summary>Game time. A wait of 0 ends in the next frame.</summary>
    public static Task Milliseconds(double milliseconds, CancellationToken token = default) =>
        GameLoop.Current.Waits.Time(milliseconds / 1000, token);

    public static Task Seconds(double seconds, CancellationToken token = default) => GameLoop.Current.Waits.Time(seconds, token);

    public static Task NextFrame(CancellationToken token = default) => GameLoop.Current.Waits.Frames(1, token);

    public static Task Frames(int count, CancellationToken token = default) => GameLoop.Current.Waits.Frames(count, token);

    /// <summary>After the drawing of this frame.</summary>
    public static Task EndOfFrame(CancellationToken token = default) => GameLoop.Current.Waits.EndOfFrame(token);

    /// <summary>Ends when the condition holds; asked once a frame, first now.</summary>
    public static async Task Until(Func<bool> condition, CancellationToken token = default)
    {
        token.ThrowIfCancellationRequested();
        while (!condition())
            await NextFrame(token);
    }

    /// <summary>A source that cancels itself after so much game time, or with one of the tokens.</summary>
    public static CancellationTokenSource CancelAfter(double seconds, params ReadOnlySpan<CancellationToken> tokens)
    {
        var source = CancellationTokenSource.CreateLinkedTokenSource(tokens);
        GameLoop.Current.Timers.Start((float)seconds, source.Cancel);
        return source;
    }
}
