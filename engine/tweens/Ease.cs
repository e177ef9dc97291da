namespace GameEngine;

/// <summary>How a change spreads over its time; tweens and motions share these.</summary>
public enum Ease
{
    /// <summary>Fast, then slow: what tweens do when nothing else is said.</summary>
    Out,

    /// <summary>Slow, then fast.</summary>
    In,

    /// <summary>Gentle at both ends.</summary>
    Soft,

    /// <summary>A little too far and back.</summary>
    Over,
    Line,

    /// <summary>Stays, then jumps.</summary>
    Hold,
    CubicIn,
    QuinticIn,
}

public static class Easing
{
    /// <summary>The part of the change that is done after a part of the time, both from 0 to 1.</summary>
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
