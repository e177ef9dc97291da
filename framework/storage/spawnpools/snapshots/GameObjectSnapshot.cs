/*
 * Keeps the layer and the tag that Take last read, so that Restore can write them back.
 */
namespace Ostrel.Core.SpawnPools.Snapshots;

public class GameObjectSnapshot : Snapshot
{
    private int _layer;
    private string _tag = "";

    public override void Take() => (_layer, _tag) = (Target.Layer, Target.Tag);

    public override void Restore() => (Target.Layer, Target.Tag) = (_layer, _tag);
}
