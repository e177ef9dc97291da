namespace Platform;

/// <summary>Sends faults to the maker.</summary>
public interface ICrashReporter
{
    void Start(string applicationId, bool debug);

    /// <summary>What every report says about where it comes from.</summary>
    void Describe(string deviceId, string deviceModel, string appVersion, string appChannel);

    /// <summary>From any thread.</summary>
    void Report(string message);
}
