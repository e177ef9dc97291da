using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace GameEngine;

/// <summary>
/// The bundled font and, for characters that it lacks, fallback fonts of the system. The system is searched once for each script.
/// </summary>
public sealed class Fonts
{
    private static readonly FontFace _bundled = OpenBundled();

    private readonly Dictionary<Script, FontFace?> _byScript = [];
    private readonly Dictionary<Rune, FontFace?> _bySymbol = [];

    internal Fonts(IGraphics graphics, Clock clock) => Glyphs = new(graphics, clock);

    internal FontFace Own => _bundled;
    internal GlyphAtlas Glyphs { get; }
    internal Language ShapingLanguage { get; private set; } = new("en");

    /// <summary>Increases when <see cref="Language"/> changes, so that texts are shaped again.</summary>
    internal int Version { get; private set; }

    /// <summary>The game's language as "en", "zh-Hans", "zh-Hant", "ja" or "ko", which selects regional glyph shapes.</summary>
    public string Language
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShapingLanguage = new(value);
            Version++;
            _byScript.Clear();
        }
    } = "en";

    /// <summary>Opens the bundled font on another thread. That takes 0.2 seconds, so call this before opening the window.</summary>
    public static void Preload() => Task.Run(static () => _bundled);

    /// <summary>False if boxes would stand for these characters.</summary>
    public bool CanWrite(string text) => text.EnumerateRunes().All(letter => Find(letter, Own).Has(letter));

    /// <summary>
    /// Chooses the font for a character, given the font of the previous one. Falls back to the bundled font, which draws a box.
    /// </summary>
    internal FontFace Find(Rune letter, FontFace before)
    {
        // Dots, dashes and quotation marks use the font of the surrounding text.
        if (letter.Value is >= 0x2010 and < 0x2030 && before.Has(letter))
            return before;
        if (letter.IsAscii || Own.Has(letter))
            return Own;
        var script = UnicodeFunctions.Default.GetScript(letter.Value);
        FontFace? found;
        if (script == Script.Common || script == Script.Inherited)
        {
            if (before.Has(letter))
                return before;
            if (!_bySymbol.TryGetValue(letter, out found))
                _bySymbol[letter] = found = Search(letter);
        }
        else if (!_byScript.TryGetValue(script, out found))
            _byScript[script] = found = Search(letter);
        return found ?? Own;
    }

    private FontFace? Search(Rune letter)
    {
        if (SystemFonts.Find(letter, Language) is { } found)
            return found;
        EngineLog.Warning($"No font of this system has the letter {letter} (U+{letter.Value:X4}); boxes stand for it and its like.");
        return null;
    }

    private static FontFace OpenBundled()
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream("OpenSans-Bold.ttf")!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        // Skia scans all system fonts before it returns its first typeface, so that runs in the background while texts are measured.
        return new(bytes, Task.Run(() => SKTypeface.FromData(SKData.CreateCopy(bytes))));
    }
}
