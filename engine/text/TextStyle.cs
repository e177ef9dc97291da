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

    private static Dictionary<string, TextStyle> Read()
    {
        using var reader = new StreamReader(typeof(TextStyle).Assembly.GetManifestResourceStream("text-styles.csv")!);
        var styles = new Dictionary<string, TextStyle>();
        reader.ReadLine(); // skips the header
        while (reader.ReadLine() is { } line)
        {
            string[] cells = line.Split(',');
            var outline = cells[3].Length > 0 ? ReadColor(cells[3]) : Color.Clear;
            styles.Add(cells[0], new(cells[0], float.Parse(cells[1], CultureInfo.InvariantCulture), ReadColor(cells[2]), outline));
        }
        return styles;
    }

    private static Color ReadColor(string text) =>
        Color.TryParse(text, out var color) ? color : throw new FormatException($"text-styles.csv: \"{text}\" is no colour.");
}
