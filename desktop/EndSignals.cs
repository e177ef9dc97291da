using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Desktop;

/// <summary>Turns log-out, shutdown and Ctrl+C into a quit request, so that the game can save before it ends.</summary>
internal sealed class EndSignals : IDisposable
{
    /// <summary>Windows kills a program that needs more than five seconds.</summary>
    private static readonly TimeSpan _longestEnd = TimeSpan.FromSeconds(4);

    private readonly PosixSignalRegistration[] _registrations;
    private volatile bool _isRaised;

    public EndSignals()
    {
        _registrations = [Register(PosixSignal.SIGTERM), Register(PosixSignal.SIGINT), Register(PosixSignal.SIGHUP)];
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded += OnSessionEnded;
    }

    public bool IsRaised => _isRaised;

    public void Dispose() => Array.ForEach(_registrations, registration => registration.Dispose());

    /// <summary>
    /// Windows sends no signal to a program without a console, and kills it when this returns. Usually the program ends before, which also ends
    /// this thread.
    /// </summary>
    private void OnSessionEnded(object sender, SessionEndedEventArgs ending)
    {
        _isRaised = true;
        Thread.Sleep(_longestEnd);
    }

    /// <summary>A second Ctrl+C ends the program the usual way, in case it hangs.</summary>
    private PosixSignalRegistration Register(PosixSignal signal) =>
        PosixSignalRegistration.Create(
            signal,
            context =>
            {
                context.Cancel = !_isRaised || signal != PosixSignal.SIGINT;
                _isRaised = true;
            }
        );
}
