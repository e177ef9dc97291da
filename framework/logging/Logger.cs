/*
 * Offers the public logging calls and forwards each to one of two private Log overloads. Calls
 * with a plain string find their caller by walking the stack, while interpolated Debug and Info
 * calls carry member, file and line as arguments. Calls without a tag pass EmptyLogTag.
 */
using System.Runtime.CompilerServices;
using System.Security;

namespace Ostrel.Core.Loggers;

/// <summary>
/// The thread-safe logger of the whole program. A text is a composite format ("{0}") when arguments follow, and literal otherwise. Write
/// frequent lines as <c>Logger.Debug(tag, $"...")</c>: that form is free when filtered and needs no stack walk, because the compiler
/// supplies the caller.
/// </summary>
public static partial class Logger
{
    /// <summary>
    /// Formatting waits for the level check: Debug(tag, "{0} of {1}", 3, 5) becomes "3 of 5" only
    /// if Debug is accepted.
    /// </summary>
    [DynamicSecurityMethod]
    public static void Debug(LogTag tag, string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Debug, tag, text, args);

    [DynamicSecurityMethod]
    public static void Info(LogTag tag, string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Info, tag, text, args);

    /// <summary>
    /// From this level up, the stack walk also reads file names and line numbers. An interpolated
    /// text is already built before the level check, as no LogText overload exists here.
    /// </summary>
    [DynamicSecurityMethod]
    public static void Warning(LogTag tag, string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Warning, tag, text, args);

    [DynamicSecurityMethod]
    public static void Error(LogTag tag, string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Error, tag, text, args);

    [DynamicSecurityMethod]
    public static void Fatal(LogTag tag, string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Fatal, tag, text, args);

    /// <summary>
    /// C# prefers a handler type to string for a non-constant interpolated string, so Debug(tag,
    /// $"...") binds here. Callers leave out the last three arguments.
    /// </summary>
    public static void Debug(
        LogTag tag,
        LogText<DebugLevel> text,
        [CallerMemberName] string member = "",
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    ) => Log(LogLevelDef.Debug, tag, text.Text, member, file, line);

    /// <summary>
    /// The level passed on must match InfoLevel, because this Log overload compares no levels and
    /// only drops a null text.
    /// </summary>
    public static void Info(
        LogTag tag,
        LogText<InfoLevel> text,
        [CallerMemberName] string member = "",
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    ) => Log(LogLevelDef.Info, tag, text.Text, member, file, line);

    /// <summary>
    /// LogTag has no conversion from string, so Debug("Shop", "open") binds here and takes "Shop"
    /// as the format and "open" as an unused argument.
    /// </summary>
    [DynamicSecurityMethod]
    public static void Debug(string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Debug, EmptyLogTag, text, args);

    [DynamicSecurityMethod]
    public static void Info(string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Info, EmptyLogTag, text, args);

    [DynamicSecurityMethod]
    public static void Warning(string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Warning, EmptyLogTag, text, args);

    [DynamicSecurityMethod]
    public static void Error(string text, params ReadOnlySpan<object?> args) => Log(0, LogLevelDef.Error, EmptyLogTag, text, args);

    public static void Debug(
        LogText<DebugLevel> text,
        [CallerMemberName] string member = "",
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    ) => Log(LogLevelDef.Debug, EmptyLogTag, text.Text, member, file, line);

    public static void Info(
        LogText<InfoLevel> text,
        [CallerMemberName] string member = "",
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    ) => Log(LogLevelDef.Info, EmptyLogTag, text.Text, member, file, line);

    // For helpers that log on behalf of their callers: "skip" is the number of further stack frames to pass over.
    [DynamicSecurityMethod]
    public static void Debug(int skip, LogTag tag, string text, params ReadOnlySpan<object?> args) =>
        Log(skip, LogLevelDef.Debug, tag, text, args);

    /// <summary>
    /// With skip 1, a helper called by Shop.Open reports Shop.Open instead of itself. The helper
    /// must keep its own stack frame: if the JIT inlines it, the count passes over one frame too
    /// many.
    /// </summary>
    [DynamicSecurityMethod]
    public static void Info(int skip, LogTag tag, string text, params ReadOnlySpan<object?> args) =>
        Log(skip, LogLevelDef.Info, tag, text, args);

    [DynamicSecurityMethod]
    public static void Warning(int skip, LogTag tag, string text, params ReadOnlySpan<object?> args) =>
        Log(skip, LogLevelDef.Warning, tag, text, args);

    [DynamicSecurityMethod]
    public static void Error(int skip, LogTag tag, string text, params ReadOnlySpan<object?> args) =>
        Log(skip, LogLevelDef.Error, tag, text, args);

    /// <summary>
    /// The skipped frames are also missing from the entry's stack trace, which starts at the
    /// reported caller.
    /// </summary>
    [DynamicSecurityMethod]
    public static void Fatal(int skip, LogTag tag, string text, params ReadOnlySpan<object?> args) =>
        Log(skip, LogLevelDef.Fatal, tag, text, args);
}
