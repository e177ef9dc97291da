using GameEngine;

namespace Hotfix.Engine.Manager;

/// <summary>
/// A sound may have variants, "x.ogg", "x.2.ogg" and so on. While it comes again soon they take turns, so that merge after merge climbs.
/// </summary>
internal sealed class SoundVariants
{
    private const double SecondsOfARow = 2;
    private readonly Dictionary<string, (int Turn, double Time)> _last = [];

    public string Choose(string path)
    {
        int count = GameLoop.Current.Assets.Pack.SoundVariants(path);
        if (count < 2)
            return path;
        double now = GameLoop.Current.Clock.RealTime;
        int turn = _last.TryGetValue(path, out var last) && now - last.Time < SecondsOfARow ? (last.Turn + 1) % count : 0;
        _last[path] = (turn, now);
        return turn == 0 ? path : Path.ChangeExtension(path, $"{turn + 1}{Path.GetExtension(path)}");
    }
}
