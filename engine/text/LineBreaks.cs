using System.Buffers;

namespace GameEngine;

/// <summary>
/// Where a line may end. Words stay whole in scripts that write spaces, Korean among them; Chinese and Japanese break between any two
/// letters, only not before closing marks or after opening ones.
/// </summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> _neverFirst = SearchValues.Create(
        "!?;:%‰»›”’)]}、。，．・：；？！％…‥—～〜）］｝〕〉》」』】〗〙〟’"
            + "ーゝゞヽヾ々〻ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ"
    );

    private static readonly SearchValues<char> _neverLast = SearchValues.Create("«‹“‘([{（［｛〔〈《「『【〖〘〝￥＄£＃");

    /// <summary>May a line begin with the letter at this place?</summary>
    public static bool Allows(ReadOnlySpan<char> text, int place)
    {
        if (place <= 0 || place >= text.Length)
            return false;
        char before = text[place - 1],
            after = text[place];
        if (after == ' ' || _neverFirst.Contains(after) || char.IsLowSurrogate(after))
            return false; // spaces hang over the end of their line; and French writes one before "!"
        if (before == ' ')
            return place < 2 || !_neverLast.Contains(text[place - 2]);
        if (_neverLast.Contains(before))
            return false;
        return before is '\u200b' or '—'
            || IsIdeographic(before)
            || IsIdeographic(after)
            || before == '-' && place >= 2 && char.IsLetter(text[place - 2]) && char.IsLetter(after);
    }

    /// <summary>Chinese and Japanese letters and their punctuation. Pairs of surrogates are rare Chinese letters or pictures.</summary>
    private static bool IsIdeographic(char letter) =>
        letter is >= '\u2e80' and < '\ua000' or >= '\uf900' and < '\ufb00' or >= '\uff01' and < '\uffa0' || char.IsSurrogate(letter);
}
