namespace GameEngine;

public abstract partial class Tween
{
    /// <summary>Calls the action with the interpolated value in each frame.</summary>
    public static Tween Value(float from, float to, float seconds, Action<float> show) =>
        Start(seconds, part => show(float.Lerp(from, to, part)));

    /// <inheritdoc cref="Value(float, float, float, Action{float})"/>
    public static Tween Value(int from, int to, float seconds, Action<int> show) =>
        Start(seconds, part => show((int)Whole(from, to, part)));

    /// <inheritdoc cref="Value(float, float, float, Action{float})"/>
    public static Tween Value(long from, long to, float seconds, Action<long> show) => Start(seconds, part => show(Whole(from, to, part)));

    /// <summary>Calls the action once after the delay.</summary>
    public static Tween After(float seconds, Action action) =>
        new ActionTween(null, 0, static _ => { }).Delayed(seconds).OnComplete(action);

    private static Tween Start(float seconds, Action<float> show) => new ActionTween(null, seconds, show).ShowAtOnce();

    /// <summary>Interpolates as a double, but returns both ends exactly, because a double cannot hold every long.</summary>
    private static long Whole(long from, long to, float part) =>
        part switch
        {
            0 => from,
            1 => to,
            _ => (long)Math.Round(from + ((double)to - from) * part),
        };
}
