using Ostrel.Core.Loggers;
using Platform;

namespace Game;

/// <summary>Forwards logged errors and unhandled exceptions to the crash reporter until it is disposed.</summary>
public sealed class ErrorReports : IDisposable
{
    private readonly ICrashReporter _reporter;

    public ErrorReports(ICrashReporter reporter)
    {
        _reporter = reporter;
        Logger.OnLogReceived += OnLogReceived;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
    }

    public void Dispose()
    {
        Logger.OnLogReceived -= OnLogReceived;
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
    }

    private void OnLogReceived(Logger.LogContext entry)
    {
        if (entry.Level >= LogLevelDef.Error)
            _reporter.Report($"{entry.Content}\n{entry.StackTrace}");
    }

    private void OnUnhandledException(object sender, UnhandledExceptionEventArgs e) => _reporter.Report($"{e.ExceptionObject}");
}
