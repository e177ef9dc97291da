using System.Globalization;
using System.Text;

namespace GameEngine;

/// <summary>
/// The prefixes of a text that is typed out. Markup tags are not counted or split, and open tags are closed at the prefix's end.
/// </summary>
internal sealed class TypedText
{
    private readonly string _text;
    private readonly List<int> _ends = [];
    private string _shown = "";
    private int _count;

    public TypedText(string text)
    {
        _text = text;
        for (int at = 0; at < text.Length; )
        {
            int mark = TagLengthAt(at);
            if (mark > 0)
            {
                at += mark;
                continue;
            }
            at += StringInfo.GetNextTextElementLength(text, at);
            _ends.Add(at);
        }
    }

    /// <summary>The number of user-perceived characters.</summary>
    public int Length => _ends.Count;

    public string Prefix(int letters)
    {
        letters = Math.Clamp(letters, 0, Length);
        if (letters == _count)
            return _shown;
        _count = letters;
        return _shown =
            letters == Length ? _text
            : letters == 0 ? ""
            : Cut(_ends[letters - 1]);
    }

    private string Cut(int end)
    {
        var open = new Stack<string>();
        for (int at = 0; at < end; at++)
        {
            int mark = TagLengthAt(at);
            if (mark == 0)
                continue;
            if (_text[at + 1] == '/')
                open.TryPop(out _);
            else
                open.Push(_text[(at + 1)..(at + mark - 1)].Split('=')[0]);
            at += mark - 1;
        }
        var shown = new StringBuilder(_text, 0, end, end + 32);
        while (open.TryPop(out var name))
            shown.Append("</").Append(name).Append('>');
        return shown.ToString();
    }

    /// <summary>The length of the tag that begins here, or 0, as in "1 &lt; 2".</summary>
    private int TagLengthAt(int at)
    {
        if (_text[at] != '<' || at + 1 == _text.Length || !char.IsAsciiLetter(_text[at + 1]) && _text[at + 1] != '/')
            return 0;
        return _text.IndexOf('>', at) - at + 1 is > 0 and var length ? length : 0;
    }
}
