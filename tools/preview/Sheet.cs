using SkiaSharp;

namespace Preview;

/// <summary>Saves pictures as a labelled contact sheet; a single picture is saved as it is.</summary>
internal static class Sheet
{
    private const int MaxColumns = 4,
        Width = 667,
        Gap = 8,
        Line = 22;

    public static void Save(string file, IReadOnlyList<(string Name, SKImage Picture)> pictures)
    {
        using var sheet = pictures.Count == 1 ? pictures[0].Picture : Arrange(pictures);
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    private static SKImage Arrange(IReadOnlyList<(string Name, SKImage Picture)> pictures)
    {
        int columns = Math.Min(MaxColumns, pictures.Count),
            rows = (pictures.Count + columns - 1) / columns;
        int height = Width * pictures[0].Picture.Height / pictures[0].Picture.Width;
        using var surface = SKSurface.Create(new SKImageInfo(columns * (Width + Gap), rows * (height + Gap + Line)));
        surface.Canvas.Clear(SKColors.White);
        using var font = new SKFont(SKTypeface.Default, 16);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        for (int i = 0; i < pictures.Count; i++)
        {
            var place = SKRect.Create(i % columns * (Width + Gap), i / columns * (height + Gap + Line), Width, height);
            surface.Canvas.DrawImage(pictures[i].Picture, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            surface.Canvas.DrawText(pictures[i].Name, place.Left + 4, place.Bottom + 16, SKTextAlign.Left, font, ink);
        }
        return surface.Snapshot();
    }
}
