using Ostrel.Core.Base;

namespace Ostrel.Core.Singletons;

/// <summary>The one object of its class, made on first use. After its <c>Destroy</c> the next use makes a fresh one.</summary>
public abstract class Singleton<T> : BaseObject
    where T : Singleton<T>, new()
{
    private static readonly Lock _lockObject = new();
    private static T? _instance;

    /// <summary>Other threads wait until this is set; the creating one already gets the object that it is creating.</summary>
    private static volatile bool _ready;

    /// <summary>Registered this early so that what <c>OnCreate</c> calls finds this object and makes no second one.</summary>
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
