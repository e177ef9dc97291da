namespace Platform;

/// <summary>Nobody is followed on a desktop, so nobody is asked.</summary>
public sealed class TrackingPermission : ITrackingPermission
{
    public Task<bool> Ask() => Task.FromResult(false);
}
