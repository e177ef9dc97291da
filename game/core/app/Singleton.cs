namespace Hotfix.Engine.Base.Singletons;

/// <summary>A singleton that is created on first use. After <c>Destroy</c> the next use creates a new instance.</summary>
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
