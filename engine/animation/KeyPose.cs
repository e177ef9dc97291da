using System.Numerics;

namespace GameEngine;

/// <summary>The values of a keyframe: an offset in screen units, a rotation, a scale and a tint.</summary>
public readonly record struct KeyPose(Vector2 Move, float Turn, Vector2 Scale, Tint Tint)
{
    public static readonly KeyPose Rest = new(Vector2.Zero, 0, Vector2.One, Tint.None);

    public static KeyPose Mix(in KeyPose a, in KeyPose b, float part) =>
        new(
            Vector2.Lerp(a.Move, b.Move, part),
            float.Lerp(a.Turn, b.Turn, part),
            Vector2.Lerp(a.Scale, b.Scale, part),
            new(Color.Lerp(a.Tint.Color, b.Tint.Color, part), float.Lerp(a.Tint.Bright, b.Tint.Bright, part))
        );

    /// <param name="point">The centre of rotation and scale.</param>
    /// <param name="unit">Local units per screen unit.</param>
    public Matrix3x2 About(Vector2 point, float unit)
    {
        var matrix = Matrix3x2.CreateTranslation(-point) * Matrix3x2.CreateScale(Scale);
        if (Turn != 0)
            matrix *= Matrix3x2.CreateRotation(float.DegreesToRadians(Turn));
        return matrix * Matrix3x2.CreateTranslation(point + Move * unit);
    }
}
