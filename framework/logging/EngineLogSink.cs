using GameEngine;

namespace Ostrel.Core.Loggers;

/// <summary>
/// Configures the logger for a run. It routes the engine's messages through the logger, and so into the log file, and prints every
/// accepted entry on the console.
/// </summary>
public static class EngineLogSink
{
    private static readonly LogTag _engineTag = new("Engine");
    private static bool _opened;

    /// <summary>Further calls are ignored until <see cref="Close"/>.</summary>
    public static void Open(LogLevelDef level, string logFile, string logTagFormat, int logFormatMask)
    {
        if (_opened)
            return;
        EngineLog.Filter = level.ToEngineLogType();
        _opened = true;
        Logger.LogLevel = level;
        Logger.LogTagFormatter = logTagFormat;
        Logger.LogFormatMask = logFormatMask;
        Logger.LogFilePath = logFile;
        Logger.OnLogReceived += OnLogReceived;
        EngineLog.Written += OnEngineLogWritten;
    }

    public static void Close()
    {
        EngineLog.Written -= OnEngineLogWritten;
        Logger.Close();
        Logger.OnLogReceived -= OnLogReceived;
        _opened = false;
    }

    private static void OnLogReceived(Logger.LogContext context) =>
        (context.Level >= LogLevelDef.Error ? Console.Error : Console.Out).WriteLine(context.Content);

    private static void OnEngineLogWritten(EngineLogKind kind, string text)
    {
        switch (kind)
        {
            case EngineLogKind.Message:
                Logger.Info(_engineTag, text);
                break;
            case EngineLogKind.Warning:
                Logger.Warning(_engineTag, text);
                break;
            default:
                Logger.Error(_engineTag, text);
                break;
        }
    }
}
