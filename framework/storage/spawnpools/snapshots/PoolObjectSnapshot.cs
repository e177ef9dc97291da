using GameEngine;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>Takes the default snapshot types, followed by the additional ones that it is created with.</summary>
public class PoolObjectSnapshot : RecursiveSnapshot
{
    public static readonly IReadOnlyList<Type> DefaultSnapshotTypes =
    [
        typeof(TransformSnapshot),
        typeof(GameObjectSnapshot),
        typeof(RendererSnapshot),
        typeof(BehaviourSnapshot),
    ];

    protected override void OnCreate(SceneObject target, IReadOnlyList<Type>? additional) =>
        base.OnCreate(target, [.. DefaultSnapshotTypes, .. additional ?? EmptyList]);
}
