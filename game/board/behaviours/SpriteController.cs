using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Adjusts the colours of one renderer without affecting others that share its material. Values range from 0 to 2; 1 changes nothing.
/// </summary>
public sealed class SpriteController : Component
{
    public float Saturation { get; private set; } = 1;
    public float Brightness { get; private set; } = 1;
    public float Contrast { get; private set; } = 1;

    /// <summary>Takes over the values of the renderer's material. Call it after the material was replaced.</summary>
    public void LoadMaterialInfo()
    {
        if (GetComponent<Renderer>()?.Material is { } material)
            (Saturation, Brightness, Contrast) = (material.Saturation, material.Brightness, material.Contrast);
    }

    public void SetPropertyBlock(float saturation, float brightness, float contrast)
    {
        if (GetComponent<Renderer>() is not { } renderer)
            return;
        (Saturation, Brightness, Contrast) = (saturation, brightness, contrast);
        var shared = renderer.Material ?? Material.Default;
        renderer.Material = new()
        {
            Path = shared.Path,
            Color = shared.Color,
            Sprite = shared.Sprite,
            Saturation = saturation,
            Brightness = brightness,
            Contrast = contrast,
        };
    }

    protected override void OnAwake() => LoadMaterialInfo();
}
