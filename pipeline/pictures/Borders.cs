using System.Globalization;
using System.Numerics;

namespace ContentBuild.Pictures;

/// <summary>Reads slices.csv: the borders of a picture that keep their size when it is stretched.</summary>
internal static class Borders
{
    private const string File = "slices.csv";

    /// <summary>The borders by picture, in the order left, bottom, right, top.</summary>
    public static Dictionary<string, Vector4> Read(ContentFolder content, Diagnostics diagnostics)
    {
        var borders = new Dictionary<string, Vector4>();
        foreach (var (line, cells) in content.Rows(File))
        {
            float[] sides = Array.ConvertAll(
                cells[1..],
                cell => float.TryParse(cell, CultureInfo.InvariantCulture, out float side) ? side : float.NaN
            );
            string picture = cells[0] + ".svg";
            if (sides.Length != 4 || sides.Any(float.IsNaN))
            {
                diagnostics.Error(File, line, 1, "expected: path,left,top,right,bottom");
                break;
            }
            if (!content.Files.ContainsKey(picture))
                diagnostics.Error(File, line, 1, $"there is no picture {picture}");
            else if (!borders.TryAdd(picture, new(sides[0], sides[3], sides[2], sides[1])))
                diagnostics.Error(File, line, 1, $"{cells[0]} stands here twice");
        }
        return borders;
    }
}
