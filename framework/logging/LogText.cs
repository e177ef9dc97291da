/*
 * Lets the compiler ask the constructor, through isAccepted, whether to build an interpolated
 * string at all. If not, the append calls and the expressions inside the braces are skipped, so
 * their side effects do not happen either. Text then stays null, which Logger takes as nothing to
 * write.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Ostrel.Core.Loggers;

/// <summary>
/// An interpolated string that is built only when its level is accepted, so a filtered <c>Logger.Debug(tag, $"{name} at {place}")</c>
/// allocates nothing.
/// </summary>
[InterpolatedStringHandler]
public readonly struct LogText<TLevel>
    where TLevel : ILogLevel
{
    /// <summary>
    /// Holds no text itself: the appends go to the builder in _text, so a copy of this struct still
    /// writes to the same place.
    /// </summary>
    private readonly StringBuilder.AppendInterpolatedStringHandler _parts;
    private readonly StringBuilder? _text;

    public LogText(int literalLength, int formattedCount, out bool isAccepted)
    {
        isAccepted = TLevel.Level >= Logger.LogLevel;
        if (!isAccepted)
            return;
        // Reserves 11 characters per value: "{name} at {place}" has 4 literal characters and 2
        // values, so 26.
        _text = new StringBuilder(literalLength + formattedCount * 11);
        _parts = new(literalLength, formattedCount, _text, CultureInfo.InvariantCulture);
    }

    public void AppendLiteral(string value) => _parts.AppendLiteral(value);

    public void AppendFormatted<T>(T value) => _parts.AppendFormatted(value);

    public void AppendFormatted<T>(T value, string? format) => _parts.AppendFormatted(value, format);

    public void AppendFormatted<T>(T value, int alignment, string? format = null) => _parts.AppendFormatted(value, alignment, format);

    /// <summary>Null when the level is not accepted.</summary>
    internal string? Text => _text?.ToString();
}

public interface ILogLevel
{
    static abstract LogLevelDef Level { get; }
}

public readonly struct DebugLevel : ILogLevel
{
    public static LogLevelDef Level => LogLevelDef.Debug;
}

public readonly struct InfoLevel : ILogLevel
{
    public static LogLevelDef Level => LogLevelDef.Info;
}
