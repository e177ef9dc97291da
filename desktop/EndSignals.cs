using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Log-out, shutdown and Ctrl+C would end the program at once. Here they only ask for its end, so that it can save.</summary>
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
