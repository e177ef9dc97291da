using System.Globalization;
using System.Text;

namespace GameEngine;

/// <summary>
/// Parses the markup tags <c>&lt;color=#RRGGBB&gt;</c>, <c>&lt;color=red&gt;</c>, <c>&lt;size=24&gt;</c> and <c>&lt;b&gt;</c>. Each applies
/// up to its closing tag or the end of the text. Anything else stays as text.
/// </summary>
internal static class TextMarks
{
    /// <summary>Returns the text without its tags. <paramref name="marks"/> always begins with an entry for character 0.</summary>
    public static string Read(string text, bool readMarks, List<TextMark> marks)
    {
        marks.Clear();
        marks.Add(default);
        if (!readMarks || !text.Contains('<'))
            return text;
        var letters = new StringBuilder(text.Length);
        var open = new List<(string Name, TextMark Mark)>();
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end < 0 || !ApplyTag(text.AsSpan(i + 1, end - i - 1), open))
            {
                letters.Append(text[i]);
                continue;
            }
            var mark = (open.Count > 0 ? open[^1].Mark : default) with { Start = letters.Length };
            if (marks[^1].Start == mark.Start)
                marks[^1] = mark;
            else
                marks.Add(mark);
            i = end;
        }
        return letters.ToString();
    }

    /// <summary>Opens or closes a tag. Returns false when it is not a valid tag.</summary>
    private static bool ApplyTag(ReadOnlySpan<char> mark, List<(string Name, TextMark Mark)> open)
    {
        if (mark is ['/', .. var closed])
        {
            if (open.Count == 0 || !closed.SequenceEqual(open[^1].Name))
                return false;
            open.RemoveAt(open.Count - 1);
            return true;
        }
        int equals = mark.IndexOf('=');
        var value = equals < 0 ? default : mark[(equals + 1)..].Trim("\"' ");
        var now = open.Count > 0 ? open[^1].Mark : default;
        switch (equals < 0 ? mark : mark[..equals])
        {
            case "b":
                open.Add(("b", now with { Bold = true }));
                return true;
            case "color" when TryReadColor(value, out var color):
                open.Add(("color", now with { Color = color }));
                return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0:
                open.Add(("size", now with { Size = size }));
                return true;
            default:
                return false;
        }
    }

    private static bool TryReadColor(ReadOnlySpan<char> value, out Color color)
    {
        if (Color.TryParse(value, out color))
            return true;
        var named = System.Drawing.Color.FromName(value.ToString());
        color = new(named.R / 255f, named.G / 255f, named.B / 255f);
        return named.IsKnownColor;
    }
}
