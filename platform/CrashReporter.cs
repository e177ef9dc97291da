using Tazu;

namespace Platform;

/// <summary>The desktop sends no crash reports; errors appear only in the local log.</summary>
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
