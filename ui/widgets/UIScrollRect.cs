using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

public class UIScrollRect : ScrollRect
{
    private Tween? _tween;

    /// <summary>True during a scroll that code started.</summary>
    public bool IsPlaying => _tween is { IsRunning: true };

    /// <summary>Scrolls to a normalized position; 0 is the left or bottom end.</summary>
    public Tween DoNormalizedPosition(Vector2 target, float duration) => _tween = this.TweenNormalizedPosition(target, duration);
}
