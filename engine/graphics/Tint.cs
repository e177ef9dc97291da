namespace GameEngine;

/// <summary>What an object hands down to everything below it: a colour with alpha to multiply by, and brightness (1.2 is a fifth brighter).</summary>
public readonly record struct Tint(Color Color, float Bright)
{
    public static readonly Tint None = new(Color.White, 1);

    public static Tint operator *(in Tint a, in Tint b) => new(a.Color * b.Color, a.Bright * b.Bright);
}
