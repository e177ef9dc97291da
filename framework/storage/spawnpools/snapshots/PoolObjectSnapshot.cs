using GameEngine;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>The default kinds, followed by those that it is created with.</summary>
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
