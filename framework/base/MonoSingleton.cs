using GameEngine;

namespace Ostrel.Core.Singletons;

/// <summary>The one component of its class. On first use it gets an object of its own; a second one takes itself away.</summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance != null ? _instance : new SceneObject(typeof(T).Name).AddComponent<T>();

    protected override void OnAwake()
    {
        if (_instance != null && _instance != this)
            Destroy();
        else
            _instance = (T)this;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }
}
