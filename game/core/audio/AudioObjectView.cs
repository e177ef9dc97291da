using GameEngine;

namespace Hotfix.Engine.Manager;

/// <summary>The base of the audio views. They show nothing, so they create a bare object instead of loading a template.</summary>
public abstract class AudioObjectView : GameObjectView
{
    protected abstract SceneObject CreateObject(Transform? parent);

    protected override Task<bool> Load(Transform? parent, CancellationToken token, ViewContent content) =>
        base.Load(parent, token, new ViewContent(CreateObject(parent)));

    protected override void Unload()
    {
        if (Object != null)
            Object.Destroy();
    }
}
