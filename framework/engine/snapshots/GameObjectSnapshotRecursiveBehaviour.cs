/*
 * Gives each object in the hierarchy a GameObjectSnapshotBehaviour with the shared settings, and
 * Restore runs them in the order they were taken.
 */
using GameEngine;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Takes the same snapshots of its object and of everything below it.</summary>
public sealed class GameObjectSnapshotRecursiveBehaviour : Component
{
    private readonly List<GameObjectSnapshotBehaviour> _snapshots = [];

    public GameObjectSnapshotSettings? SnapshotSettings { get; set; }

    public void Take()
    {
        _snapshots.Clear();
        if (SnapshotSettings != null)
            Take(Transform);
    }

    public void Restore()
    {
        foreach (var snapshot in _snapshots)
            if (snapshot != null)
                snapshot.Restore();
    }

    /// <summary>
    /// Goes depth first, parent before children: if A has children B and C, and B has child D, the
    /// order is A, B, D, C.
    /// </summary>
    private void Take(Transform at)
    {
        var snapshot = at.Object.GetOrAddComponent<GameObjectSnapshotBehaviour>();
        snapshot.SnapshotSettings = SnapshotSettings;
        snapshot.Take();
        _snapshots.Add(snapshot);
        for (int i = 0; i < at.ChildCount; i++)
            Take(at.GetChild(i));
    }
}
