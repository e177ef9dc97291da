using GameEngine;

namespace Hotfix.Engine.Manager;

/// <summary>
/// Chooses among the variants of a sound ("x.ogg", "x.2.ogg" and so on). Quick repeats cycle through them, so that a series of merges rises
/// in pitch.
/// </summary>
internal sealed class SoundVariants
{
    private const double RepeatSeconds = 2;
    private readonly Dictionary<string, (int Turn, double Time)> _last = [];

    public string Choose(string path)
    {
        int count = GameLoop.Current.Assets.Pack.SoundVariants(path);
        if (count < 2)
            return path;
        double now = GameLoop.Current.Clock.RealTime;
        int turn = _last.TryGetValue(path, out var last) && now - last.Time < RepeatSeconds ? (last.Turn + 1) % count : 0;
        _last[path] = (turn, now);
        return turn == 0 ? path : Path.ChangeExtension(path, $"{turn + 1}{Path.GetExtension(path)}");
    }
}
