using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Turns log-out, shutdown and Ctrl+C into a quit request, so that the game can save before it ends.</summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] _registrations;
    private volatile bool _isRaised;

    public EndSignals() => _registrations = [Register(PosixSignal.SIGTERM), Register(PosixSignal.SIGINT), Register(PosixSignal.SIGHUP)];

    public bool IsRaised => _isRaised;

    public void Dispose() => Array.ForEach(_registrations, registration => registration.Dispose());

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
