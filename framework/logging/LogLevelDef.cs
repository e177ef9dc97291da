namespace Ostrel.Core.Loggers;

/// <summary>Single bits, so that a set of levels is a mask; a higher value is more severe.</summary>
public enum LogLevelDef
{
    Debug = 1,
    Info = 2,
    Warning = 4,
    Error = 8,
    Fatal = 16,
}
