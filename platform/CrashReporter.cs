namespace Platform;

/// <summary>On the desktop nothing leaves the machine: faults stand in the player's own log.</summary>
public sealed class CrashReporter : ICrashReporter
{
    public void Start(string applicationId, bool debug) { }

    public void SetUser(string user) { }

    public void Report(string message) { }
}
