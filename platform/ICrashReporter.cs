namespace Platform;

/// <summary>Sends error reports to the developer.</summary>
public interface ICrashReporter
{
    void Start(string applicationId, bool debug);

    /// <summary>Sets the device and version data attached to every report.</summary>
    void Describe(string deviceId, string deviceModel, string appVersion, string appChannel);

    /// <summary>May be called from any thread.</summary>
    void Report(string message);
}
