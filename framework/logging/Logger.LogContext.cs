namespace Ostrel.Core.Loggers;

public static partial class Logger
{
    /// <summary>A log entry as it is kept in memory.</summary>
    public readonly struct LogContext
    {
        private readonly Lazy<string> _stackTrace;

        public LogContext(LogLevelDef level, LogTag tag, string content, string stackTrace)
            : this(level, tag, content, new Lazy<string>(stackTrace)) { }

        internal LogContext(LogLevelDef level, LogTag tag, string content, Lazy<string> stackTrace)
        {
            Level = level;
            Content = content;
            Tag = tag;
            _stackTrace = stackTrace;
        }

        public LogLevelDef Level { get; }

        /// <summary>The formatted line.</summary>
        public string Content { get; }

        public LogTag Tag { get; }

        /// <summary>One frame per line, the caller first. It is formatted lazily because it is rarely read.</summary>
        public string StackTrace => _stackTrace.Value;
    }
}
