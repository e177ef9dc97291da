/*
 * Stores the Emits flag of the object's particles; without particles, Take returns false and
 * GameObjectSnapshotBehaviour discards the snapshot.
 */
using GameEngine;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Records whether the object's particle system emits.</summary>
public sealed class ParticleSystemEnableStateSnapshot : GameObjectSnapshot
{
    private bool _enabled;

    public override bool Take()
    {
        if (GetComponent<Particles>() is not { } particles)
            return false;
        _enabled = particles.Emits;
        return true;
    }

    public override bool Restore()
    {
        // Looks the particles up again, so Restore returns false if they are gone.
        if (GetComponent<Particles>() is not { } particles)
            return false;
        particles.Emits = _enabled;
        return true;
    }
}
