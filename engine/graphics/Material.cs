namespace GameEngine;

/// <summary>Colour adjustments that several renderers can share. The factors range from 0 to 2; 1 leaves the picture unchanged.</summary>
public sealed class Material
{
    public static readonly Material Default = new();

    public string Path { get; init; } = "";
    public Color Color { get; set; } = Color.White;
    public float Saturation { get; set; } = 1;
    public float Brightness { get; set; } = 1;
    public float Contrast { get; set; } = 1;

    /// <summary>Replaces the sprite of a particle system that uses this material.</summary>
    public Sprite? Sprite { get; set; }
}
