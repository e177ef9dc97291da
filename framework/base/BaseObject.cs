namespace Ostrel.Core.Base;

/// <summary>
/// An object with an explicit life cycle: its owner calls <see cref="Create"/> after constructing it and <see cref="Destroy"/> at the
/// end. A destroyed object may be created again.
/// </summary>
public abstract class BaseObject : IBaseObject
{
    private bool _destroyed;

    public void Create()
    {
        OnCreate();
        _destroyed = false;
    }

    public void Destroy()
    {
        OnDestroy();
        _destroyed = true;
    }

    protected abstract void OnCreate();
    protected abstract void OnDestroy();

    protected void ThrowIfDestroyed()
    {
        if (_destroyed)
            throw new BaseObjectDestroyedException();
    }

    private protected void MarkCreated() => _destroyed = false;
}
