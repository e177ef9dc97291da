/*
 * Stores the Enabled flag of the object's own renderer; without one, Take returns false and
 * GameObjectSnapshotBehaviour discards the snapshot.
 */
using GameEngine;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Records whether the object's renderer is enabled.</summary>
public sealed class RendererEnableStateSnapshot : GameObjectSnapshot
{
    private bool _enabled;

    public override bool Take()
    {
        if (GetComponent<Renderer>() is not { } renderer)
            return false;
        _enabled = renderer.Enabled;
        return true;
    }

    public override bool Restore()
    {
        // Looks the renderer up again, so Restore returns false if it is gone.
        if (GetComponent<Renderer>() is not { } renderer)
            return false;
        renderer.Enabled = _enabled;
        return true;
    }
}
