/*
 * Carries a key value as either text or a 64-bit integer and writes it as characters into a
 * caller's buffer.
 */
using System.Globalization;

namespace Game.Config;

/// <summary>A lookup value for a key column: an integer or a string.</summary>
public readonly struct ConfigValue
{
    private readonly string? _text;
    private readonly long _number;

    private ConfigValue(string? text, long number) => (_text, _number) = (text, number);

    public static implicit operator ConfigValue(string text) => new(text, 0);

    public static implicit operator ConfigValue(int number) => new(null, number);

    public static implicit operator ConfigValue(long number) => new(null, number);

    /// <summary>
    /// A long takes at most 20 characters, 19 digits and a sign, as in -9223372036854775808.
    /// </summary>
    internal int MaxLength => _text?.Length ?? 20;

    /// <summary>
    /// Text longer than the target throws, while a number that does not fit returns 0.
    /// </summary>
    internal int CopyTo(Span<char> target)
    {
        if (_text == null)
            return _number.TryFormat(target, out int length, provider: CultureInfo.InvariantCulture) ? length : 0;
        _text.CopyTo(target);
        return _text.Length;
    }

    public override string ToString() => _text ?? _number.ToString(CultureInfo.InvariantCulture);
}
