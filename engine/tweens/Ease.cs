namespace GameEngine;

/// <summary>The easing curves of tweens and motions.</summary>
public enum Ease
{
    /// <summary>Fast, then slow. The default of tweens.</summary>
    Out,

    /// <summary>Slow, then fast.</summary>
    In,

    /// <summary>Slow at both ends.</summary>
    Soft,

    /// <summary>Overshoots slightly and comes back.</summary>
    Over,
    Line,

    /// <summary>Keeps the start value and jumps at the end.</summary>
    Hold,
    CubicIn,
    QuinticIn,
}

public static class Easing
{
    /// <summary>Maps elapsed time to progress, both from 0 to 1.</summary>
    public static float At(this Ease ease, float time) =>
        ease switch
        {
            Ease.Out => 1 - (1 - time) * (1 - time),
            Ease.In => time * time,
            Ease.Soft => .5f - .5f * MathF.Cos(MathF.PI * time),
            Ease.Over => 1 + 2.70158f * MathF.Pow(time - 1, 3) + 1.70158f * MathF.Pow(time - 1, 2),
            Ease.Hold => time < 1 ? 0 : 1,
            Ease.CubicIn => time * time * time,
            Ease.QuinticIn => time * time * time * time * time,
            _ => time,
        };
}
