namespace Hotfix.Engine.Base.Singletons;

/// <summary>The one object of its class, made on first use. After its <c>Destroy</c> the next use makes a new one.</summary>
public abstract class Singleton<T> : BaseObject
    where T : Singleton<T>, new()
{
    private static readonly Lock _lockObject = new();
    private static T? _instance;

    protected Singleton() => _instance = (T)this;

    public static T Instance()
    {
        if (_instance is { } made)
            return made;
        lock (_lockObject)
            return _instance ?? NewInstance();
    }

    protected override void OnDestroy()
    {
        if (_instance == this)
            _instance = null;
    }

    private static T NewInstance()
    {
        var instance = new T();
        instance.Create();
        return instance;
    }
}
