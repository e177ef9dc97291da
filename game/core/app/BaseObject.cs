namespace Hotfix.Engine.Base;

/// <summary>
/// Whoever constructs it calls <see cref="Create"/> once it is set up and <see cref="Destroy"/> at the end. Unlike the framework's object of
/// this name it remembers neither: each call runs its hook.
/// </summary>
public abstract class BaseObject : IBaseObject
{
    public void Create() => OnCreate();

    public void Destroy() => OnDestroy();

    protected abstract void OnCreate();
    protected abstract void OnDestroy();
}

/// <summary>A base object that needs something to start with.</summary>
public abstract class BaseObject<T1> : BaseObject, IBaseObject<T1>
{
    public void Create(T1 arg1) => OnCreate(arg1);

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1);
}
