using GameEngine;

namespace Ostrel.Core.Loggers;

public static class LogLevelExtension
{
    /// <summary>What the engine may still say when the game accepts this level and above.</summary>
    public static EngineLogKind ToEngineLogType(this LogLevelDef level) =>
        level switch
        {
            LogLevelDef.Debug or LogLevelDef.Info => EngineLogKind.Message | EngineLogKind.Warning | EngineLogKind.Error,
            LogLevelDef.Warning => EngineLogKind.Warning | EngineLogKind.Error,
            LogLevelDef.Error or LogLevelDef.Fatal => EngineLogKind.Error,
            _ => throw new ArgumentOutOfRangeException(nameof(level)),
        };
}
