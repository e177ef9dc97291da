using System.Globalization;

namespace ContentBuild.Pictures;

/// <summary>A line of atlas.csv: pictures whose path begins like this lie on the pages of a group and are drawn at a scale.</summary>
internal sealed record AtlasRule(string Path, string Group, float Scale)
{
    public const string File = "atlas.csv";

    public static List<AtlasRule> Read(ContentFolder content, Diagnostics diagnostics)
    {
        var rules = new List<AtlasRule>();
        foreach (var (line, cells) in content.Rows(File))
        {
            if (cells.Length == 3 && float.TryParse(cells[2], CultureInfo.InvariantCulture, out var scale) && scale > 0)
                rules.Add(new(cells[0], cells[1], scale));
            else
                diagnostics.Error(File, line, 1, "expected: path,group,scale");
        }
        return rules;
    }

    /// <summary>The longest path wins.</summary>
    public static AtlasRule? For(string picture, IEnumerable<AtlasRule> rules) =>
        rules.Where(rule => picture.StartsWith(rule.Path, StringComparison.Ordinal)).MaxBy(rule => rule.Path.Length);
}
