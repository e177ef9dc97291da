/*
 * Hands out the most recently recycled item first and copies the template when no idle one is
 * left.
 */
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>Keeps idle items deactivated under a root object of its own.</summary>
public class UIPoolableLayoutItemPoolDefault : UIPoolableLayoutIItemPoolBase
{
    public const string PoolParentName = "__LayoutItemPool__";

    private readonly Stack<SceneObject> _objects = new();
    private SceneObject? _poolParent;

    public override SceneObject Spawn()
    {
        var item = _objects.TryPop(out var idle) ? idle : Prototype.Copy(null);
        item.Active = true;
        return item;
    }

    public override void Recycle(SceneObject item)
    {
        // The root is made on the first recycle, so a pool that gets nothing back adds no object
        // to the scene.
        _poolParent ??= new SceneObject(PoolParentName);
        _objects.Push(item);
        item.Transform.SetParent(_poolParent.Transform, keepWorld: false);
        item.Active = false;
    }

    protected override void OnDestroy()
    {
        // This reaches the idle items; those still handed out remain with their owners.
        while (_objects.TryPop(out var item))
            item.Destroy();
        _poolParent?.Destroy();
        _poolParent = null;
    }
}
