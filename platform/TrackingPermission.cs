using GameEngine;

namespace Platform;

/// <summary>Nobody is followed on a desktop, so nobody is asked.</summary>
public sealed class TrackingPermission : ITrackingPermission
{
    public Task<bool> Ask()
    {
        EngineLog.Message("This platform needs no permission for tracking.");
        return Task.FromResult(false);
    }
}
