/*
 * Keeps the target's position, scale and rotation relative to its parent, so a parent that has
 * moved does not distort them. The parent itself is not recorded.
 */
using System.Numerics;

namespace Ostrel.Core.SpawnPools.Snapshots;

public class TransformSnapshot : Snapshot
{
    private (Vector3 Position, Vector3 Scale, float Rotation) _local;

    public override void Take() => _local = (Target.Transform.LocalPosition, Target.Transform.LocalScale, Target.Transform.LocalRotation);

    public override void Restore() =>
        (Target.Transform.LocalPosition, Target.Transform.LocalScale, Target.Transform.LocalRotation) = _local;
}
