using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Delays rising numbers and signs that would overlap, so that they follow one another.</summary>
public sealed class SignQueue
{
    private readonly List<(Rect Area, double End)> _booked = [];

    /// <summary>
    /// Reserves a rectangle of the board for some seconds from the moment when it is free. Returns the seconds until that moment.
    /// </summary>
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
