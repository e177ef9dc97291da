using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>A pool of copies of one item template, for owners that keep item objects outside a list.</summary>
public interface IUIPoolableLayoutItemPool
{
    void Create(SceneObject prototype);
    void Destroy();
    SceneObject Spawn();
    void Recycle(SceneObject item);
}

public interface IUIPoolableLayoutItemPoolFactory
{
    IUIPoolableLayoutItemPool CreatePool();
}
