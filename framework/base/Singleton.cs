using Ostrel.Core.Base;

namespace Ostrel.Core.Singletons;

/// <summary>A singleton that is created at first use. After <c>Destroy</c> the next use creates a new instance.</summary>
public abstract class Singleton<T> : BaseObject
    where T : Singleton<T>, new()
{
    private static readonly Lock _lockObject = new();
    private static T? _instance;

    /// <summary>
    /// Set when creation has finished. Until then other threads wait for the lock; the creating thread gets the instance.
    /// </summary>
    private static volatile bool _ready;

    /// <summary>Stores the instance before <c>OnCreate</c> runs, so that code called from there does not create a second one.</summary>
    protected Singleton() => _instance = (T)this;

    public static T Instance()
    {
        if (_ready && _instance is { } ready)
            return ready;
        lock (_lockObject)
        {
            if (_instance == null)
                CreateInstance();
            return _instance!;
        }
    }

    private static void CreateInstance()
    {
        try
        {
            new T().Create();
            _ready = true;
        }
        catch
        {
            _instance = null;
            throw;
        }
    }

    protected override void OnDestroy()
    {
        if (_instance != this)
            return;
        _ready = false;
        _instance = null;
    }
}
