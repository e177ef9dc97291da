using GameEngine;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>Whether the renderer is switched on. One that was added after the snapshot is switched off.</summary>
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
