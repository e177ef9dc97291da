namespace Desktop;

/// <summary>Breaks the lines of a message that Raylib draws, which knows no width.</summary>
internal static class LineBreaks
{
    /// <summary>Breaks at spaces, and within what is too long for a line, such as a path.</summary>
    public static string Insert(string text, Func<string, bool> fits)
    {
        var lines = new List<string>();
        foreach (string paragraph in text.Split('\n'))
        {
            string rest = paragraph;
            while (!fits(rest) && rest.Length > 1)
            {
                int end = rest.Length - 1;
                while (end > 1 && !fits(rest[..end]))
                    end--;
                if (rest.LastIndexOf(' ', end) is > 0 and var space)
                    end = space;
                lines.Add(rest[..end]);
                rest = rest[end..].TrimStart();
            }
            lines.Add(rest);
        }
        return string.Join('\n', lines);
    }
}
