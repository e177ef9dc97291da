namespace GameEngine;

/// <summary>A named way to colour pictures. One write changes all who share it. 1 is the picture as it is; 0 to 2 can be set.</summary>
public sealed class Material
{
    public static readonly Material Default = new();

    public string Path { get; init; } = "";
    public Color Color { get; set; } = Color.White;
    public float Saturation { get; set; } = 1;
    public float Brightness { get; set; } = 1;
    public float Contrast { get; set; } = 1;

    /// <summary>For particles: the picture that they take instead of their own.</summary>
    public Sprite? Sprite { get; set; }
}
