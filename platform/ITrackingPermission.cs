namespace Platform;

/// <summary>The permission that phones require before an app may track its user across other apps.</summary>
public interface ITrackingPermission
{
    Task<bool> Ask();
}
