using GameEngine;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Remembers one side of its object and puts it back later.</summary>
public abstract class GameObjectSnapshot : Component
{
    /// <summary>False when there was nothing to remember.</summary>
    public abstract bool Take();
    public abstract bool Restore();
}
