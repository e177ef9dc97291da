using System.Globalization;
using System.Numerics;

namespace GameEngine;

/// <summary>The area in which particles spawn: "point", "disc 2 1" or "ring 2 1" (the two radii), or "box 4 2".</summary>
internal sealed class SpawnArea
{
    private readonly string _shape;
    private readonly Vector2 _size;

    public SpawnArea(string[] words)
    {
        _shape = words.Length > 0 ? words[0] : "point";
        float Number(int index, float other) => index < words.Length ? float.Parse(words[index], CultureInfo.InvariantCulture) : other;
        float width = Number(1, 0);
        _size = new(width, Number(2, width));
    }

    /// <param name="angle">The direction from the centre, in radians.</param>
    public Vector2 Pick(Random random, float angle) =>
        _shape switch
        {
            "box" => new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f) * _size,
            "ring" => DirectionOf(angle) * _size,
            _ => DirectionOf(angle) * _size * MathF.Sqrt(random.NextSingle()),
        };

    public static Vector2 DirectionOf(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
