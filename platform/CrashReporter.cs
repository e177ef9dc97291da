using Tazu;

namespace Platform;

/// <summary>On the desktop nothing leaves the machine: faults stand in the player's own log.</summary>
public sealed class CrashReporter : ICrashReporter
{
    public void Start(string applicationId, bool debug) { }

    public void Describe(string deviceId, string deviceModel, string appVersion, string appChannel)
    {
        TazuApi.CrashReportSetDeviceId(deviceId);
        TazuApi.CrashReportSetDeviceModel(deviceModel);
        TazuApi.CrashReportSetAppVersion(appVersion);
        TazuApi.CrashReportSetAppChannel(appChannel);
    }

    public void Report(string message) { }
}
