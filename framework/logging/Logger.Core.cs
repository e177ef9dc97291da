using System.Diagnostics;
using System.Globalization;
using System.Text;
using GameEngine;
using Ostrel.Core.ObjectPools.Builtin;

namespace Ostrel.Core.Loggers;

public static partial class Logger
{
    public const int DefaultCapacity = 1000;
    public const string DefaultTagFormatter = "{0}";
    public const int DefaultLogFormatMask = LogFormatType.Tag | LogFormatType.Time | LogFormatType.Class | LogFormatType.Function;

    /// <summary>The tag of calls that give none. It never shows in a line.</summary>
    public static readonly LogTag EmptyLogTag = new("__EMPTY__");

    private static readonly Lock _queueLock = new();
    private static readonly Queue<LogContext> _logQueue = new(DefaultCapacity);
    private static CompositeFormat? _tagFormat = ParseTagFormat(DefaultTagFormatter);
    private static LogToFile? _logFile;

    /// <summary>Raised for every accepted entry, on the thread that logs it.</summary>
    public static event Action<LogContext>? OnLogReceived;

    /// <summary>The lowest level that is accepted.</summary>
    public static LogLevelDef LogLevel { get; set; } = LogLevelDef.Error;

    /// <summary>Bits of <see cref="LogFormatType"/>.</summary>
    public static int LogFormatMask { get; set; } = DefaultLogFormatMask;

    /// <summary>How many entries stay in memory.</summary>
    public static int LogCapacity
    {
        get;
        set => field = Math.Max(1, value);
    } = DefaultCapacity;

    /// <summary>A composite format for the tag name. When it is empty, lines have no tag.</summary>
    public static string? LogTagFormatter
    {
        get;
        set
        {
            field = value;
            _tagFormat = ParseTagFormat(value);
        }
    } = DefaultTagFormatter;

    /// <summary>Flushes and closes the current log file and opens this one. An empty path only closes it.</summary>
    public static string? LogFilePath
    {
        set
        {
            Close();
            if (string.IsNullOrEmpty(value))
                return;
            var file = new LogToFile { AppendTimestamp = true };
            file.Create(value);
            _logFile = file;
        }
    }

    public static void Close()
    {
        _logFile?.Destroy();
        _logFile = null;
    }

    /// <summary>The entries in memory whose level is in the mask, oldest first.</summary>
    public static Queue<LogContext> Logs(int logMask)
    {
        lock (_queueLock)
            return new(_logQueue.Where(entry => ((int)entry.Level & logMask) != 0));
    }

    // A filtered call must not allocate, so everything that does (closures too) is in the methods after these two.
    private static void Log(int skip, LogLevelDef level, LogTag tag, string text, ReadOnlySpan<object?> args)
    {
        if (level >= LogLevel)
            WriteWithStack(skip, level, tag, args.IsEmpty ? text : string.Format(CultureInfo.InvariantCulture, text, args));
    }

    private static void Log(LogLevelDef level, LogTag tag, string? text, string member, string file, int line)
    {
        if (text != null)
            WriteWithPlace(level, tag, text, member, file, line);
    }

    private static void WriteWithStack(int skip, LogLevelDef level, LogTag tag, string text)
    {
        // Reading file names and line numbers is slow, so it is done only for warnings and errors.
        var stack = new StackTrace(fNeedFileInfo: level >= LogLevelDef.Warning);
        int caller = IndexOfCaller(stack) + skip;
        var (type, method) = StackTraceUtility.FindSource(stack.GetFrame(caller)?.GetMethod());
        Keep(
            new(
                level,
                tag,
                GetFormattedLogText(tag, text, type?.Name, method),
                new Lazy<string>(() => StackTraceUtility.ExtractFormattedStackTrace(stack, caller))
            )
        );
    }

    private static void WriteWithPlace(LogLevelDef level, LogTag tag, string text, string member, string file, int line)
    {
        // The class name is taken from the file name, "Name.cs" or "Name.Topic.cs".
        string fileName = Path.GetFileName(file);
        string type = fileName[..fileName.IndexOf('.')];
        Keep(
            new(level, tag, GetFormattedLogText(tag, text, type, member), new Lazy<string>(() => $"{type}:{member} (at {file}:{line})\n"))
        );
    }

    private static void Keep(LogContext entry)
    {
        lock (_queueLock)
        {
            if (_logQueue.Count >= LogCapacity)
                _logQueue.Dequeue();
            _logQueue.Enqueue(entry);
        }
        _logFile?.AppendText(entry.Content);
        OnLogReceived?.Invoke(entry);
    }

    /// <summary>
    /// Searches for the first frame outside the logging classes. A fixed frame count would break when the JIT inlines them.
    /// </summary>
    private static int IndexOfCaller(StackTrace stack)
    {
        int index = 0;
        while (stack.GetFrame(index) is { } frame && IsLoggingClass(frame.GetMethod()?.DeclaringType))
            index++;
        return index;
    }

    private static bool IsLoggingClass(Type? type) => type == typeof(Logger) || type == typeof(EngineLogSink) || type == typeof(EngineLog);

    private static string GetFormattedLogText(LogTag tag, string text, string? type, string? method)
    {
        var line = StringBuilderPool.Shared.Get();
        if (Shows(LogFormatType.Tag) && !string.IsNullOrEmpty(LogTagFormatter) && tag != EmptyLogTag)
        {
            if (_tagFormat != null)
                line.AppendFormat(CultureInfo.InvariantCulture, _tagFormat, tag);
            line.Append(' ');
        }
        if (Shows(LogFormatType.Time))
            line.Append(CultureInfo.InvariantCulture, $"[{DateTime.Now:HH:mm:ss:fff}] ");
        if (Shows(LogFormatType.Class | LogFormatType.Function) && method != null)
        {
            line.Append('[');
            if (Shows(LogFormatType.Class))
                line.Append(type ?? "<Unknown>").Append(Shows(LogFormatType.Function) ? "::" : "");
            if (Shows(LogFormatType.Function))
                line.Append(method);
            line.Append(']');
        }
        line.Append(' ').Append(text);
        string content = line.ToString();
        StringBuilderPool.Shared.Return(line);
        return content;
    }

    private static bool Shows(int segments) => (LogFormatMask & segments) != 0;

    /// <summary>Returns null unless the text is a valid format for one argument.</summary>
    private static CompositeFormat? ParseTagFormat(string? format)
    {
        try
        {
            return format != null && CompositeFormat.Parse(format) is { MinimumArgumentCount: <= 1 } parsed ? parsed : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
