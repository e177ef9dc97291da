using GameEngine;
using Ostrel.Core.Base;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>Records one aspect of one object and puts it back later. A subclass needs a constructor without arguments.</summary>
public abstract class Snapshot : BaseObject<SceneObject>
{
    public SceneObject Target { get; private set; } = null!;

    public abstract void Take();
    public abstract void Restore();

    protected override void OnCreate(SceneObject target) => Target = target;

    protected override void OnDestroy() => Target = null!;
}
