using System.Numerics;

namespace GameEngine;

public partial class Text
{
    /// <summary>The largest glyph size in pixels that is rasterised; larger text is scaled up.</summary>
    private const float MaxGlyphPixels = 400;

    protected internal override void Draw(Painter painter)
    {
        if (_value.Length == 0 || !CullingBounds.Around(painter.ToScreen).Overlaps(painter.ClipArea))
            return;
        Arrange();
        var atlas = GameLoop.Current.Fonts.Glyphs;
        var quads = new GlyphQuads(painter, stackalloc MeshVertex[GlyphQuads.Most * 4]);
        float scale = new Vector2(painter.ToScreen.M11, painter.ToScreen.M12).Length();
        float pixels = atlas.PixelsPerUnit * (scale > 1.25f ? 2 : 1);
        for (int i = 0; i < _lines.Count; i++)
        {
            var start = StartOf(i);
            if (IsPixelAligned(painter.ToScreen))
                start += ToWholePixel(Vector2.Transform(start, painter.ToScreen), pixels);
            if (_outline.A > 0)
                DrawLine(ref quads, atlas, i, start, pixels, outline: true);
            DrawLine(ref quads, atlas, i, start, pixels, outline: false);
        }
        quads.Flush();
    }

    /// <summary>A conservative bound for culling, so that text far off the screen is skipped without being shaped.</summary>
    private Rect CullingBounds
    {
        get
        {
            var area = Area;
            float beyond =
                _arrangedFor == area.Size ? Math.Max(WidthOf(_lines) - area.Width, HeightOf(_lines) - area.Height) : ScreenSize.Width;
            beyond = Math.Max(beyond, 0) + _fontSize;
            return new(area.X - beyond, area.Y - beyond, area.Width + beyond * 2, area.Height + beyond * 2);
        }
    }

    private void DrawLine(ref GlyphQuads quads, GlyphAtlas atlas, int line, Vector2 start, float pixels, bool outline)
    {
        pixels = Math.Min(pixels, MaxGlyphPixels / _lines[line].Size);
        float x = 0;
        foreach (ref readonly var glyph in GlyphsOf(line))
        {
            if (glyph.Letter >= ShownLetters)
                return;
            var look =
                outline ? GlyphLook.Outline
                : glyph.Mark.Bold ? GlyphLook.BoldFill
                : GlyphLook.Fill;
            var image = atlas.Get(new(glyph.Face!, glyph.Id, (ushort)MathF.Round(_shownSize * glyph.Scale * pixels * 4), look));
            var place = new Vector2(x + glyph.X * _shownSize, glyph.Y * _shownSize) * pixels;
            var corner = new Vector2(MathF.Round(place.X) + image.Left, MathF.Round(place.Y) - image.Top) / pixels;
            var color = outline ? _outline : glyph.Mark.Color ?? Color.WithAlpha(1);
            quads.Add(image, start + corner, 1 / pixels, color.WithAlpha(color.A * Color.A));
            x += glyph.Advance * _shownSize;
        }
    }

    /// <summary>True without rotation and scale, when glyphs can be aligned to screen pixels.</summary>
    private static bool IsPixelAligned(in Matrix3x2 toScreen) =>
        Math.Abs(toScreen.M11 - 1) + Math.Abs(toScreen.M12) + Math.Abs(toScreen.M21) + Math.Abs(toScreen.M22 - 1) < .001f;

    /// <summary>Returns the offset to the nearest pixel. Rows are counted from the top of the screen.</summary>
    private static Vector2 ToWholePixel(Vector2 point, float pixels)
    {
        float down = ScreenSize.Height - point.Y,
            rows = MathF.Round(ScreenSize.Height * pixels) / ScreenSize.Height;
        return new(MathF.Round(point.X * pixels) / pixels - point.X, down - MathF.Round(down * rows) / rows);
    }
}
