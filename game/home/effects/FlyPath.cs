using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// The path of a flying icon: it pops up while swinging to one side, then flies back past its start to the target, shrinking to half its
/// size. All points are relative to the start.
/// </summary>
internal readonly record struct FlyPath(Vector2 Lean, Vector2 Turn, Vector2 Pass)
{
    private const float SwingSeconds = .4f;

    public static readonly FlyPath FromBoard = new(new(-120, 50), new(-200, 0), new(0, -50));
    public static readonly FlyPath FromWindow = new(new(50, -120), new(120, 0), new(0, 120));

    /// <summary>The tween completes when the icon arrives.</summary>
    public Tween Fly(Transform icon, Vector3 start, Vector3 end, float homeSeconds = .4f)
    {
        Vector3 At(Vector2 point) => new(start.X + point.X, start.Y + point.Y, 0);
        icon.LocalPosition = start;
        icon.LocalScale = Vector3.Zero;
        icon.TweenLocalScale(1, SwingSeconds).Then(icon.TweenLocalScale(.5f, homeSeconds));
        return icon.TweenLocalPath([start, At(Lean), At(Turn)], SwingSeconds)
            .Then(icon.TweenLocalPath([At(Turn), At(Pass), end], homeSeconds, curved: false));
    }

    /// <summary>Flies along straight segments, shrinking from full to half size.</summary>
    public static Tween FlyStraight(Transform icon, ReadOnlySpan<Vector3> points)
    {
        const float seconds = .6f;
        icon.LocalPosition = points[0];
        icon.LocalScale = Vector3.One;
        icon.TweenLocalScale(.5f, seconds);
        return icon.TweenLocalPath(points, seconds, curved: false);
    }
}
