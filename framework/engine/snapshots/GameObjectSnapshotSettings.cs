namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Which snapshots an object takes, in their order.</summary>
public abstract class GameObjectSnapshotSettings
{
    public abstract IReadOnlyList<Type?>? SnapshotTypes { get; }
}
