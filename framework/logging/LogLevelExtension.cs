/*
 * Maps one log level to the mask of engine message kinds that EngineLogSink installs as the
 * engine's filter; a combined value such as 3 (Debug and Info) throws.
 */
using GameEngine;

namespace Ostrel.Core.Loggers;

public static class LogLevelExtension
{
    /// <summary>The kinds of engine messages that pass at this log level.</summary>
    public static EngineLogKind ToEngineLogType(this LogLevelDef level) =>
        level switch
        {
            LogLevelDef.Debug or LogLevelDef.Info => EngineLogKind.Message | EngineLogKind.Warning | EngineLogKind.Error,
            LogLevelDef.Warning => EngineLogKind.Warning | EngineLogKind.Error,
            LogLevelDef.Error or LogLevelDef.Fatal => EngineLogKind.Error,
            _ => throw new ArgumentOutOfRangeException(nameof(level)),
        };
}
