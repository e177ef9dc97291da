using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Lets signs that would be printed over each other follow one another.</summary>
public sealed class SignQueue
{
    private readonly List<(Rect Area, double End)> _booked = [];

    /// <summary>Takes an area of the board for so many seconds, as soon as it is free. Returns the seconds until then.</summary>
    public float Book(Vector3 middle, Vector2 size, float seconds)
    {
        double now = GameLoop.Current.Clock.Time;
        var area = new Rect(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        _booked.RemoveAll(sign => sign.End <= now);
        double start = _booked.Where(sign => sign.Area.Overlaps(area)).Select(sign => sign.End).DefaultIfEmpty(now).Max();
        _booked.Add((area, start + seconds));
        return (float)(start - now);
    }
}
