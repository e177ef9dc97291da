using System.Security;

namespace GameEngine;

public enum EngineLogKind
{
    Message = 1,
    Warning = 2,
    Error = 4,
}

/// <summary>The engine's own log. The game plugs its logger in through <see cref="Written"/>; without one, lines go to the console.</summary>
public static class EngineLog
{
    /// <summary>Only these kinds are written.</summary>
    public static EngineLogKind Filter { get; set; } = EngineLogKind.Message | EngineLogKind.Warning | EngineLogKind.Error;

    public static event Action<EngineLogKind, string>? Written;

    [DynamicSecurityMethod]
    public static void Message(string text) => Write(EngineLogKind.Message, text);

    [DynamicSecurityMethod]
    public static void Warning(string text) => Write(EngineLogKind.Warning, text);

    [DynamicSecurityMethod]
    public static void Error(string text) => Write(EngineLogKind.Error, text);

    private static void Write(EngineLogKind kind, string text)
    {
        if ((Filter & kind) == 0)
            return;
        if (Written is { } written)
            written(kind, text);
        else
            (kind == EngineLogKind.Error ? Console.Error : Console.Out).WriteLine(text);
    }
}
