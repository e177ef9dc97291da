/*
 * Turns the configured types into snapshot components on this object, takes each one and keeps
 * those that recorded something, in settings order, for Restore. Each Take starts from an empty
 * list, so Restore replays only the latest one. A snapshot that recorded nothing is destroyed.
 */
using GameEngine;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Takes the snapshots that its settings name, of its own object.</summary>
public sealed class GameObjectSnapshotBehaviour : Component
{
    private readonly List<GameObjectSnapshot> _snapshots = [];

    public GameObjectSnapshotSettings? SnapshotSettings { get; set; }

    public void Take()
    {
        _snapshots.Clear();
        foreach (var type in SnapshotSettings?.SnapshotTypes ?? [])
        {
            if (type == null)
                continue;
            // The cast in GetOrAdd would throw for another type; here it is logged and skipped,
            // and the remaining types still run.
            if (!type.IsAssignableTo(typeof(GameObjectSnapshot)))
            {
                EngineLog.Error($"Snapshot type must be inherit from GameObjectSnapshot: {type.Name}");
                continue;
            }
            if (GetOrAdd(type) is not { } snapshot)
                EngineLog.Error($"Add snapshot component failed, type: {type.Name}");
            else if (snapshot.Take())
                _snapshots.Add(snapshot);
            else
                snapshot.Destroy();
        }
    }

    public void Restore()
    {
        foreach (var snapshot in _snapshots)
            if (snapshot != null)
                snapshot.Restore();
    }

    /// <summary>Null for a class that has no public constructor without parameters, or is abstract.</summary>
    private GameObjectSnapshot? GetOrAdd(Type type)
    {
        // Reusing a present component lets a repeated Take overwrite its record instead of adding
        // a second component.
        if (Object.GetComponent(type) is GameObjectSnapshot present)
            return present;
        try
        {
            return (GameObjectSnapshot)Object.AddComponent(type);
        }
        catch (MissingMethodException)
        {
            return null;
        }
    }
}
