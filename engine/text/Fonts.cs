using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace GameEngine;

/// <summary>
/// The fonts that texts are written in: the game's own one, and for letters that it lacks, those of the system. The system is searched once
/// for each script.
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

    /// <summary>Changes with <see cref="Language"/>; texts that were shaped before are shaped again.</summary>
    internal int Version { get; private set; }

    /// <summary>Of the game, as "en", "zh-Hans", "zh-Hant", "ja" or "ko": these write some letters in shapes of their own.</summary>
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

    /// <summary>Opening the first font takes a fifth of a second. Call this before all else, and it happens while the window opens.</summary>
    public static void Preload() => Task.Run(static () => _bundled);

    /// <summary>The font for a letter that follows one in another font; a letter that no font has is a box of the game's own one.</summary>
    internal FontFace Find(Rune letter, FontFace before)
    {
        // Dots, dashes and quotation marks look like the text around them.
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
        // Skia reads the list of all fonts of the system before it gives out the first one; texts can be measured meanwhile.
        return new(bytes, Task.Run(() => SKTypeface.FromData(SKData.CreateCopy(bytes))));
    }
}
