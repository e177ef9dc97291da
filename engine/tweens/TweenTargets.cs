/*
 * Starts tweens on properties of engine objects and finds the running tweens of a target to kill,
 * rewind or play back. The property methods pack their value into a Vector4 and pass a getter and
 * a setter to Start, which builds a PropertyTween; a path uses an ActionTween instead. New tweens
 * register themselves with the game loop's list, and the control methods search that same list by
 * target reference.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>Extension methods that start tweens on engine objects and control the tweens of a target.</summary>
public static class TweenTargets
{
    /// <summary>
    /// The fourth component is padding that the setter drops, since PropertyTween interpolates a
    /// Vector4 for each type of property.
    /// </summary>
    public static Tween TweenLocalPosition(this Transform transform, Vector3 end, float seconds) =>
        Start(
            transform,
            seconds,
            new(end, 0),
            static t => new(t.LocalPosition, 0),
            static (t, value) => t.LocalPosition = value.AsVector3()
        );

    public static Tween TweenAnchoredPosition(this RectTransform rect, Vector2 end, float seconds) =>
        Start(
            rect,
            seconds,
            new(end, 0, 0),
            static r => new(r.AnchoredPosition, 0, 0),
            static (r, value) => r.AnchoredPosition = value.AsVector2()
        );

    public static Tween TweenLocalScale(this Transform transform, Vector3 end, float seconds) =>
        Start(transform, seconds, new(end, 0), static t => new(t.LocalScale, 0), static (t, value) => t.LocalScale = value.AsVector3());

    public static Tween TweenLocalScale(this Transform transform, float end, float seconds) =>
        transform.TweenLocalScale(new Vector3(end), seconds);

    public static Tween TweenColor(this Renderer renderer, Color end, float seconds) =>
        Start(
            renderer,
            seconds,
            new(end.R, end.G, end.B, end.A),
            static r => new(r.Color.R, r.Color.G, r.Color.B, r.Color.A),
            static (r, value) => r.Color = new(value.X, value.Y, value.Z, value.W)
        );

    /// <summary>
    /// The setter rereads the colour at each step, so changes to red, green and blue made during
    /// the tween survive.
    /// </summary>
    public static Tween TweenAlpha(this Renderer renderer, float end, float seconds) =>
        Start(renderer, seconds, new(end), static r => new(r.Color.A), static (r, value) => r.Color = r.Color.WithAlpha(value.X));

    public static Tween TweenAlpha(this CanvasGroup group, float end, float seconds) =>
        Start(group, seconds, new(end), static g => new(g.Alpha), static (g, value) => g.Alpha = value.X);

    /// <summary>Moves through the points at constant speed, along a curve or straight lines.</summary>
    public static Tween TweenLocalPath(this Transform transform, ReadOnlySpan<Vector3> points, float seconds, bool curved = true)
    {
        // Copies the points now, because a lambda cannot capture a span; an empty span throws
        // here. The points are local positions as they stand: Relative() changes nothing, as
        // ActionTween does not read it.
        var path = new TweenPath(points, curved);
        return new ActionTween(transform, seconds, part => transform.LocalPosition = path.At(part)).ShowAtOnce();
    }

    public static bool HasTweens(this EngineObject target)
    {
        // Finished tweens stay in the list until the end of its step, hence the test of IsRunning.
        // A tween that is delayed or waits in a sequence counts too.
        foreach (var tween in GameLoop.Current.Tweens.All)
            if (tween.IsRunning && ReferenceEquals(tween.Target, target))
                return true;
        return false;
    }

    /// <inheritdoc cref="Tween.Kill"/>
    public static void KillTweens(this EngineObject target, bool complete = false)
    {
        // Killing one tween also stops others of its sequence, even those with another target.
        // Such a tween may still follow in the array, where Kill returns at once because it no
        // longer runs.
        foreach (var tween in Of(target))
            tween.Kill(complete);
    }

    /// <inheritdoc cref="Tween.Rewind"/>
    public static void RewindTweens(this EngineObject target)
    {
        // In reverse order, because each tween restores the value that it started from.
        foreach (var tween in Enumerable.Reverse(Of(target)))
            tween.Rewind();
    }

    /// <inheritdoc cref="Tween.PlayBack"/>
    public static void PlayBackTweens(this EngineObject target)
    {
        foreach (var tween in Of(target))
            tween.PlayBack();
    }

    /// <summary>
    /// Returns a copy, because callbacks run by the caller's loop may start tweens, and a list that
    /// grows while it is enumerated throws.
    /// </summary>
    private static Tween[] Of(EngineObject target) =>
        [.. GameLoop.Current.Tweens.All.Where(tween => tween.IsRunning && ReferenceEquals(tween.Target, target))];

    /// <summary>
    /// With 0 seconds, ShowAtOnce sets the end value before the caller gets the tween.
    /// </summary>
    private static Tween Start<T>(T target, float seconds, Vector4 end, Func<T, Vector4> get, Action<T, Vector4> set)
        where T : EngineObject => new PropertyTween<T>(target, seconds, end, get, set).ShowAtOnce();
}
