/*
 * Adds a per-character filter to the input field on the same object. A typed character is tested
 * against a list of regular expressions, filled from the fields at awake and by code through
 * AddPattern, and the mode decides whether a match keeps or rejects it. List and mode are read for
 * each character, so a change applies to the next one typed.
 */
using GameEngine;

namespace Ostrel.UI;

public enum InputFieldFilterMode
{
    Allow,
    Disallow,
}

public enum InputFieldFilterPattern
{
    Emoji,
    Letter,
    Numerals,
    Special,
    Chinese,
}

/// <summary>Filters the characters of its object's input field by an allow list or a deny list.</summary>
public class UIInputFieldFilter : Component
{
    public const string Emoji = @"\p{Cs}";
    public const string Letter = "[a-zA-Z]";
    public const string Numerals = "[0-9]";
    public const string Special = @"[`@~!#$^&*()=|{}':;,.<>/?\\\[\]！￥…（）—【】‘；：”“。，、？]";
    public const string Chinese = @"[\u4E00-\u9FA5]";

    private readonly List<string> _patterns = [];

    [Field("mode")]
    private InputFieldFilterMode _filterMode = InputFieldFilterMode.Disallow;

    [Field("patterns")]
    private InputFieldFilterPattern[] _filterPatterns = [];

    public InputFieldFilterMode FilterMode
    {
        get => _filterMode;
        set => _filterMode = value;
    }

    public void AddPattern(InputFieldFilterPattern pattern) =>
        AddPattern(
            pattern switch
            {
                InputFieldFilterPattern.Emoji => Emoji,
                InputFieldFilterPattern.Letter => Letter,
                InputFieldFilterPattern.Numerals => Numerals,
                InputFieldFilterPattern.Special => Special,
                InputFieldFilterPattern.Chinese => Chinese,
                _ => throw new ArgumentOutOfRangeException(nameof(pattern)),
            }
        );

    public void AddPattern(string pattern)
    {
        if (!_patterns.Contains(pattern))
            _patterns.Add(pattern);
    }

    protected override void OnAwake()
    {
        GetComponent<InputField>()?.Filters.Add(Filter);
        foreach (var pattern in _filterPatterns)
            AddPattern(pattern);
    }

    private char Filter(string text, int index, char typed)
    {
        // One matching pattern is enough; an invalid one counts as no match.
        bool isAmongThem = _patterns.Exists(pattern => UIInputField.Matches(typed, pattern));
        // With only Numerals listed, '7' matches: Allow returns it and Disallow returns '\0',
        // while 'a' fares the other way round. With no patterns nothing matches, so Allow rejects
        // every character and Disallow keeps it.
        return isAmongThem == (_filterMode == InputFieldFilterMode.Allow) ? typed : '\0';
    }
}
