using GameEngine;

namespace Platform;

/// <summary>The desktop tracks nothing, so it asks for no permission.</summary>
public sealed class TrackingPermission : ITrackingPermission
{
    public Task<bool> Ask()
    {
        EngineLog.Message("This platform needs no permission for tracking.");
        return Task.FromResult(false);
    }
}
