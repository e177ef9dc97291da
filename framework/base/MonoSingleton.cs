using GameEngine;

namespace Ostrel.Core.Singletons;

/// <summary>A singleton component, created on its own scene object at first use. A second instance destroys itself.</summary>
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
