using GameEngine;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>Records whether the renderer is enabled. Restoring disables a renderer that was added later.</summary>
public class RendererSnapshot : Snapshot
{
    private bool _enabled;

    public override void Take() => _enabled = Target.GetComponent<Renderer>()?.Enabled ?? _enabled;

    public override void Restore()
    {
        if (Target.GetComponent<Renderer>() is { } renderer)
            renderer.Enabled = _enabled;
    }
}
