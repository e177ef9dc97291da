using Ostrel.Core.Loggers;

namespace Tests.Framework;

/// <summary>Records all log entries as "Level Tag: message" until it is disposed.</summary>
public sealed class LogRecorder : IDisposable
{
    private readonly LogLevelDef _level = Logger.LogLevel;
    private readonly int _mask = Logger.LogFormatMask;

    public List<string> Lines { get; } = [];

    public LogRecorder(LogLevelDef level = LogLevelDef.Debug)
    {
        Logger.LogLevel = level;
        Logger.LogFormatMask = 0;
        Logger.OnLogReceived += Record;
    }

    public void Dispose()
    {
        Logger.OnLogReceived -= Record;
        Logger.LogLevel = _level;
        Logger.LogFormatMask = _mask;
    }

    private void Record(Logger.LogContext entry)
    {
        lock (Lines)
            Lines.Add($"{entry.Level} {(entry.Tag == Logger.EmptyLogTag ? "" : entry.Tag)}:{entry.Content}");
    }
}
