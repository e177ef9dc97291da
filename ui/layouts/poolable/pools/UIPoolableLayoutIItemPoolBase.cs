/*
 * Stores the template handed over at creation, so that a concrete pool has to supply just how
 * items are taken out and given back.
 */
using GameEngine;
using Ostrel.Core.Base;

namespace Ostrel.UI.Layout.Poolable;

public abstract class UIPoolableLayoutIItemPoolBase : BaseObject<SceneObject>, IUIPoolableLayoutItemPool
{
    /// <summary>The template from which items are copied.</summary>
    public SceneObject Prototype { get; private set; } = null!;

    public abstract SceneObject Spawn();

    public abstract void Recycle(SceneObject item);

    protected override void OnCreate(SceneObject prototype) => Prototype = prototype;
}
