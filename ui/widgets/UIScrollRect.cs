using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

public class UIScrollRect : ScrollRect
{
    private Tween? _tween;

    /// <summary>It scrolls by itself.</summary>
    public bool IsPlaying => _tween is { IsRunning: true };

    /// <summary>Scrolls to this part of the way: 0 is the left end and the lower end.</summary>
    public Tween DoNormalizedPosition(Vector2 target, float duration) => _tween = this.TweenNormalizedPosition(target, duration);
}
