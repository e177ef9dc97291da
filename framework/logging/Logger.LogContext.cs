namespace Ostrel.Core.Loggers;

public static partial class Logger
{
    /// <summary>One entry, as it stays in memory.</summary>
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

        /// <summary>The finished line.</summary>
        public string Content { get; }

        public LogTag Tag { get; }

        /// <summary>One frame a line, the caller first. Hardly anyone reads it, so it is put into words only then.</summary>
        public string StackTrace => _stackTrace.Value;
    }
}
