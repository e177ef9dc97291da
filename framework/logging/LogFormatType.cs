namespace Ostrel.Core.Loggers;

/// <summary>The bits of <see cref="Logger.LogFormatMask"/>: the segments that precede the message in a line.</summary>
public static class LogFormatType
{
    public const int Tag = 1;
    public const int Time = 2;
    public const int Class = 4;
    public const int Function = 8;
}
