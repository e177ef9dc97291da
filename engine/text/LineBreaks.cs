using System.Buffers;

namespace GameEngine;

/// <summary>How well a line may end at some place of a text.</summary>
internal enum LineEnd
{
    Never,

    /// <summary>Between two characters of a Japanese phrase.</summary>
    InPhrase,

    /// <summary>Between two words, two Japanese phrases or any two Chinese characters.</summary>
    Phrase,

    /// <summary>After a Chinese or Japanese clause.</summary>
    Clause,
}

/// <summary>
/// The line-breaking rules. Scripts with spaces, including Korean, keep words whole; Chinese and Japanese may break between any two
/// characters, except before closing or after opening punctuation, but Japanese reads better where a phrase ends.
/// </summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> _neverFirst = SearchValues.Create(
        "!?;:%‰»›”’)]}、。，．・：；？！％…‥—～〜）］｝〕〉》」』】〗〙〟’"
            + "ーゝゞヽヾ々〻ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ"
    );

    private static readonly SearchValues<char> _neverLast = SearchValues.Create("«‹“‘([{（［｛〔〈《「『【〖〘〝￥＄£＃");

    /// <summary>Hiragana that join the halves of a word, as in 思い出 or 受け取る, or begin one, as in お茶.</summary>
    private static readonly SearchValues<char> _joining = SearchValues.Create("いきぎしじちびみりえけげせべめれおご");

    /// <summary>How well a line ends before the character at this index.</summary>
    public static LineEnd Before(ReadOnlySpan<char> text, int place)
    {
        if (!Allows(text, place))
            return LineEnd.Never;
        char before = text[place - 1],
            after = text[place];
        if (before is '。' or '、' or '，' or '！' or '？' or '\u3000')
            return LineEnd.Clause;
        bool isJapanese = (IsIdeographic(before) || IsIdeographic(after)) && text.ContainsAnyInRange('\u3041', '\u30ff');
        return !isJapanese || EndsPhrase(before, after) ? LineEnd.Phrase : LineEnd.InPhrase;
    }

    /// <summary>Most Japanese phrases end with hiragana, and the next begins with another script.</summary>
    private static bool EndsPhrase(char before, char after) =>
        before == 'を'
        || char.IsPunctuation(after)
        || !IsHiragana(after) && (char.IsPunctuation(before) || IsHiragana(before) && !_joining.Contains(before));

    private static bool Allows(ReadOnlySpan<char> text, int place)
    {
        if (place <= 0 || place >= text.Length)
            return false;
        char before = text[place - 1],
            after = text[place];
        if (char.IsAsciiLetter(before) && char.IsAsciiLetter(after))
            return false; // most places
        if (after is ' ' or '\u3000' || _neverFirst.Contains(after) || char.IsLowSurrogate(after))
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

    private static bool IsHiragana(char letter) => letter is >= '\u3041' and < '\u30a0';
}
