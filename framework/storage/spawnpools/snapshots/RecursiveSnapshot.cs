/*
 * Walks the hierarchy below a root and keeps a list of snapshots for each object it meets. Take
 * creates and fills them, one for each usable kind, and Restore walks the hierarchy as it is then,
 * replaying the list of each object it finds. The recording can be restored repeatedly until
 * Reset, another Take or the destruction of this object gives its pooled collections back.
 */
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.Extensions;
using Ostrel.Core.ObjectPools.Builtin;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>Takes snapshots of the given kinds of an object and of all below it, inactive ones included.</summary>
public class RecursiveSnapshot : BaseObject<SceneObject, IReadOnlyList<Type>?>
{
    public static readonly IReadOnlyList<Type> EmptyList = [];

    private SceneObject? _root;
    private IReadOnlyList<Type> _kinds = EmptyList;
    private Dictionary<SceneObject, List<Snapshot>>? _recording;

    /// <summary>Drops an earlier recording.</summary>
    public void Take()
    {
        // The old snapshots and lists are released first, because the assignment below drops the
        // only reference to them.
        Reset();
        _recording = DictionaryPool<SceneObject, List<Snapshot>>.Shared.Get();
        _root?.Transform.TravelSelfAndChildren<Transform>(TakeOne);
    }

    /// <summary>Objects that were added since keep their state.</summary>
    public void Restore() => _root?.Transform.TravelSelfAndChildren<Transform>(RestoreOne);

    public void Reset()
    {
        if (_recording == null)
            return;
        foreach (var snapshots in _recording.Values)
        {
            // Each snapshot is destroyed before its list goes back, so that it can release what it
            // holds, such as a pooled dictionary.
            snapshots.ForEach(static snapshot => snapshot.Destroy());
            ListPool<Snapshot>.Shared.Return(snapshots);
        }
        DictionaryPool<SceneObject, List<Snapshot>>.Shared.Return(_recording);
        _recording = null;
    }

    protected override void OnCreate(SceneObject root, IReadOnlyList<Type>? kinds) => (_root, _kinds) = (root, kinds ?? EmptyList);

    protected override void OnDestroy()
    {
        Reset();
        (_root, _kinds) = (null, EmptyList);
    }

    private void TakeOne(Transform at)
    {
        var snapshots = _recording![at.Object] = ListPool<Snapshot>.Shared.Get();
        foreach (var kind in _kinds)
        {
            // Snapshot itself fails this test too, which matters because it is abstract and could
            // not be instantiated.
            if (!kind.IsSubclassOf(typeof(Snapshot)))
                continue;
            var snapshot = (Snapshot)Activator.CreateInstance(kind)!;
            // Create sets the Target that Take reads, so it has to come first.
            snapshot.Create(at.Object);
            snapshot.Take();
            snapshots.Add(snapshot);
        }
    }

    private void RestoreOne(Transform at)
    {
        // Before the first Take and after a Reset there is no recording, and nothing is restored.
        if (!at.Object.IsDestroyed && _recording?.GetValueOrDefault(at.Object) is { } snapshots)
            snapshots.ForEach(static snapshot => snapshot.Restore());
    }
}
