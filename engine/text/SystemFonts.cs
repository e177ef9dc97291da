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
        // Windows lists its fonts by their translated names, but finds them by either name.
        var suited = _suited.Where(suited => suited.Language == language).Select(suited => suited.Family);
        foreach (string family in suited.Concat(fonts.FontFamilies.OrderBy(family => Rank(family, language))))
        {
            var typeface = fonts.MatchFamily(family, SKFontStyle.Bold);
            if (typeface is not null && HasOutline(typeface, letter))
                return new(typeface);
            typeface?.Dispose();
        }
        return null;
    }

    private static int Rank(string family, string language)
    {
        int index = Array.FindIndex(_suited, suited => suited.Family == family);
        if (index >= 0)
            return _suited[index].Language == language ? index : index + _suited.Length;
        bool plain = family.Contains("Sans") && !family.Contains("Mono");
        return _suited.Length * (plain ? 2 : 3);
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
