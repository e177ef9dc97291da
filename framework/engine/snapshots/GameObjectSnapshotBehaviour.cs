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
            if (!type.IsSubclassOf(typeof(GameObjectSnapshot)))
            {
                EngineLog.Error($"Snapshot type must be inherit from GameObjectSnapshot: {type.Name}");
                continue;
            }
            var snapshot = (GameObjectSnapshot)(Object.GetComponent(type) ?? Object.AddComponent(type));
            if (snapshot.Take())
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
}
