using System.Globalization;

namespace ContentBuild.Pictures;

/// <summary>A line of atlas.csv: the page group and the scale for the pictures whose path starts with <paramref name="Path"/>.</summary>
internal sealed record AtlasRule(string Path, string Group, float Scale)
{
    public const string File = "atlas.csv";

    /// <summary>Returns null if a line cannot be read, because many pictures may need it.</summary>
    public static List<AtlasRule>? Read(ContentFolder content, Diagnostics diagnostics)
    {
        var rules = new List<AtlasRule>();
        foreach (var (line, cells) in content.Rows(File))
        {
            if (cells.Length != 3 || !float.TryParse(cells[2], CultureInfo.InvariantCulture, out float scale) || scale <= 0)
            {
                diagnostics.Error(File, line, 1, "expected: path,group,scale");
                return null;
            }
            rules.Add(new(cells[0], cells[1], scale));
        }
        return rules;
    }

    /// <summary>The rule with the longest matching path.</summary>
    public static AtlasRule? For(string picture, IEnumerable<AtlasRule> rules) =>
        rules.Where(rule => picture.StartsWith(rule.Path, StringComparison.Ordinal)).MaxBy(rule => rule.Path.Length);
}
