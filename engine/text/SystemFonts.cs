using System.Text;
using SkiaSharp;

namespace GameEngine;

/// <summary>Searches the system's fonts for a character.</summary>
internal static class SystemFonts
{
    /// <summary>The preferred families, by the language whose glyph shapes they have. Any other family is a fallback.</summary>
    private static readonly (string Language, string Family)[] _suited =
    [
        ("zh-Hans", "Noto Sans CJK SC"),
        ("zh-Hans", "Noto Sans SC"),
        ("zh-Hans", "Source Han Sans SC"),
        ("zh-Hans", "PingFang SC"),
        ("zh-Hans", "Microsoft YaHei"),
        ("ja", "Noto Sans CJK JP"),
        ("ja", "Noto Sans JP"),
        ("ja", "Source Han Sans"),
        ("ja", "Hiragino Sans"),
        ("ja", "Yu Gothic"),
        ("ja", "Meiryo"),
        ("zh-Hant", "Noto Sans CJK TC"),
        ("zh-Hant", "Noto Sans TC"),
        ("zh-Hant", "Source Han Sans TC"),
        ("zh-Hant", "PingFang TC"),
        ("zh-Hant", "Microsoft JhengHei"),
        ("ko", "Noto Sans CJK KR"),
        ("ko", "Noto Sans KR"),
        ("ko", "Source Han Sans K"),
        ("ko", "Apple SD Gothic Neo"),
        ("ko", "Malgun Gothic"),
    ];

    public static FontFace? Find(Rune letter, string language)
    {
        var fonts = SKFontManager.Default;
        // Windows finds its fonts by their English names, but lists them by translated ones.
        var suited = _suited.OrderByDescending(font => font.Language == language).Select(font => font.Family);
        var others = fonts.FontFamilies.OrderByDescending(family => family.Contains("Sans") && !family.Contains("Mono"));
        foreach (string family in suited.Concat(others))
        {
            var typeface = fonts.MatchFamily(family, SKFontStyle.Bold);
            if (typeface is not null && HasOutline(typeface, letter))
                return new(typeface);
            typeface?.Dispose();
        }
        return null;
    }

    /// <summary>Rejects colour emoji fonts, whose glyphs have no outline and cannot be tinted.</summary>
    private static bool HasOutline(SKTypeface typeface, Rune letter)
    {
        using var font = new SKFont(typeface);
        ushort glyph = font.GetGlyph(letter.Value);
        using var outline = glyph == 0 ? null : font.GetGlyphPath(glyph);
        return outline is { IsEmpty: false };
    }
}
