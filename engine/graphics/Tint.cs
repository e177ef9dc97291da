namespace GameEngine;

/// <summary>The colour and brightness factors that an object passes on to its descendants.</summary>
public readonly record struct Tint(Color Color, float Bright)
{
    public static readonly Tint None = new(Color.White, 1);

    public static Tint operator *(in Tint a, in Tint b) => new(a.Color * b.Color, a.Bright * b.Bright);
}
