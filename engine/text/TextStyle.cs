using System.Globalization;

namespace GameEngine;

/// <summary>A named text style of templates, defined in <c>content/text-styles.csv</c>.</summary>
public sealed record TextStyle(string Name, float Size, Color Fill, Color Outline)
{
    public const string Default = "body";

    private static readonly Dictionary<string, TextStyle> _all = Read();

    /// <summary>Logs a warning and returns the default style for an unknown name.</summary>
    public static TextStyle Find(string name)
    {
        if (_all.TryGetValue(name, out var style))
            return style;
        EngineLog.Warning($"There is no text style \"{name}\"; {Default} is taken. Known are: {string.Join(", ", _all.Keys)}.");
        return _all[Default];
    }

    public static bool Exists(string name) => _all.ContainsKey(name);

    /// <summary>Returns null for a line that is no style.</summary>
    public static TextStyle? Parse(string line) =>
        line.Split(',') is [var name, var size, var fill, var outline]
        && float.TryParse(size, CultureInfo.InvariantCulture, out float points)
        && Color.TryParse(fill, out var inside)
        && Color.TryParse(outline == "" ? "none" : outline, out var around)
            ? new(name, points, inside, around)
            : null;

    private static Dictionary<string, TextStyle> Read()
    {
        using var reader = new StreamReader(typeof(TextStyle).Assembly.GetManifestResourceStream("text-styles.csv")!);
        var styles = new Dictionary<string, TextStyle>();
        reader.ReadLine(); // skips the header
        while (reader.ReadLine() is { } line)
        {
            if (Parse(line) is { } style)
                styles[style.Name] = style;
        }
        return styles;
    }
}
