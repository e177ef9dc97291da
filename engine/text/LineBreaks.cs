using System.Buffers;

namespace GameEngine;

/// <summary>
/// The line-breaking rules. Scripts with spaces, including Korean, keep words whole; Chinese and Japanese break between any two characters,
/// except before closing or after opening punctuation.
/// </summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> _neverFirst = SearchValues.Create(
        "!?;:%‰»›”’)]}、。，．・：；？！％…‥—～〜）］｝〕〉》」』】〗〙〟’"
            + "ーゝゞヽヾ々〻ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ"
    );

    private static readonly SearchValues<char> _neverLast = SearchValues.Create("«‹“‘([{（［｛〔〈《「『【〖〘〝￥＄£＃");

    /// <summary>Whether a line may begin with the character at this index.</summary>
    public static bool Allows(ReadOnlySpan<char> text, int place)
    {
        if (place <= 0 || place >= text.Length)
            return false;
        char before = text[place - 1],
            after = text[place];
        if (after == ' ' || _neverFirst.Contains(after) || char.IsLowSurrogate(after))
            return false; // spaces stay at the end of their line, and French puts one before "!"
        if (before == ' ')
            return place < 2 || !_neverLast.Contains(text[place - 2]);
        if (_neverLast.Contains(before))
            return false;
        return before is '\u200b' or '—'
            || IsIdeographic(before)
            || IsIdeographic(after)
            || before == '-' && place >= 2 && char.IsLetter(text[place - 2]) && char.IsLetter(after);
    }

    /// <summary>Chinese and Japanese characters and punctuation. Surrogate pairs are rare Chinese characters or emojis.</summary>
    private static bool IsIdeographic(char letter) =>
        letter is >= '\u2e80' and < '\ua000' or >= '\uf900' and < '\ufb00' or >= '\uff01' and < '\uffa0' || char.IsSurrogate(letter);
}
