using GameEngine;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Records one aspect of its object's state and restores it later.</summary>
public abstract class GameObjectSnapshot : Component
{
    /// <summary>Returns false when there was nothing to record.</summary>
    public abstract bool Take();
    public abstract bool Restore();
}
