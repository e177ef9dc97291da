/*
 * Builds a Material from its template node, with 1 for a number and white for a color that is
 * absent or unreadable.
 */
using System.Globalization;

namespace GameEngine;

internal static class MaterialReader
{
    public static Material Read(string path, TemplateNode node, AssetStore assets)
    {
        float Value(string name) =>
            node[name] is { } text && float.TryParse(text, CultureInfo.InvariantCulture, out float value) ? value : 1;
        // Asking the store for the sprite also adds its page to the asset being loaded, which then
        // holds that page.
        return new()
        {
            Path = path,
            Saturation = Value("saturation"),
            Brightness = Value("brightness"),
            Contrast = Value("contrast"),
            Color = node["color"] is { } color && Color.TryParse(color, out var parsed) ? parsed : Color.White,
            Sprite = node["sprite"] is { } sprite ? assets.Sprite(sprite) : null,
        };
    }
}
