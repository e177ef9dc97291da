using System.Globalization;
using GameEngine;

namespace ContentBuild.Templates;

/// <summary>
/// Reads rig.txt, which says where the parts of a figure lie: for each a line with "part x y w h pivot-x pivot-y parent".
/// A part that is shared with another figure names that picture at the end of its line.
/// The result has a child for each line, in drawing order, with the attributes sprite, place, pivot and parent.
/// </summary>
internal static class RigReader
{
    public static TemplateNode Read(string name, ContentFolder content)
    {
        string folder = name[..(name.LastIndexOf('/') + 1)];
        var parts = new List<TemplateNode>();
        int line = 0;
        foreach (string text in content.Text(name).Split('\n'))
        {
            line++;
            string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            if (words.Length is not (8 or 9) || !words[1..7].All(word => float.TryParse(word, CultureInfo.InvariantCulture, out _)))
                throw new ContentException(name, line, "expected: part x y w h pivot-x pivot-y parent");
            string picture = (words.Length == 9 ? words[8] : folder + words[0]) + ".svg";
            if (!content.Files.ContainsKey(picture))
                throw new ContentException(name, line, $"there is no picture {picture}");
            parts.Add(
                new(
                    "Part",
                    name,
                    line,
                    [
                        new("name", words[0]),
                        new("sprite", ContentFolder.AssetPath(picture, ".png")),
                        new("place", string.Join(' ', words[1..5])),
                        new("pivot", string.Join(' ', words[5..7])),
                        new("parent", words[7]),
                    ],
                    [],
                    []
                )
            );
        }
        foreach (var part in parts.Where(part => part["parent"] != "root" && !parts.Exists(other => other.Name == part["parent"])))
            throw new ContentException(name, part.Line, $"there is no part {part["parent"]}");
        return new("Rig", name, 1, [], [.. parts], []);
    }
}
