/*
 * Animates a scroll view's normalized position with a property tween. Each step writes through the
 * NormalizedPosition setter, which also stops inertia and any remaining wheel movement.
 */
using System.Numerics;

namespace GameEngine;

public static class ScrollTweens
{
    /// <summary>Scrolls to this <see cref="ScrollRect.NormalizedPosition"/>.</summary>
    public static Tween TweenNormalizedPosition(this ScrollRect scroll, Vector2 end, float seconds) =>
        new PropertyTween<ScrollRect>(
            scroll,
            seconds,
            new(end, 0, 0),
            static s => new(s.NormalizedPosition, 0, 0),
            static (s, value) => s.NormalizedPosition = value.AsVector2()
        ).ShowAtOnce();
}
