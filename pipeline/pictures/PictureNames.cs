using System.Text.RegularExpressions;

namespace ContentBuild.Pictures;

/// <summary>Finds colours, gradients and parts that an SVG file names but does not have. Skia would leave them out and say nothing.</summary>
internal static partial class PictureNames
{
    /// <exception cref="ContentException">Something is missing.</exception>
    public static void Check(string file, string svg)
    {
        var known = Id().Matches(svg).Select(match => match.Groups["name"].Value).ToHashSet();
        if (Use().Matches(svg).FirstOrDefault(match => !known.Contains(match.Groups["name"].Value)) is not { } missing)
            return;
        var place = missing.Groups["name"];
        int line = svg.AsSpan(0, place.Index).Count('\n') + 1;
        string text = $"there is no {place.Value}; tools/art/fill.py adds the colours and gradients of the materials";
        throw new ContentException(file, line, text, place.Index - svg.LastIndexOf('\n', place.Index));
    }

    [GeneratedRegex("""\bid=["'](?<name>[^"']+)""")]
    private static partial Regex Id();

    /// <summary>References, and colours such as fill="$gold3" that fill.py has not replaced yet.</summary>
    [GeneratedRegex("""(url\(["']?#|href=["']#)(?<name>[^"')]+)|["':](?<name>\$[a-z]+[1-4]?)""")]
    private static partial Regex Use();
}
