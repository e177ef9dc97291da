namespace Hotfix.Engine.Base;

/// <summary>
/// An object with a two-step life cycle: its owner calls <see cref="Create"/> after construction and <see cref="Destroy"/> at the end.
/// Unlike the framework's class of this name it keeps no state, so every call runs its hook.
/// </summary>
public abstract class BaseObject : IBaseObject
{
    public void Create() => OnCreate();

    public void Destroy() => OnDestroy();

    protected abstract void OnCreate();
    protected abstract void OnDestroy();
}

/// <summary>A base object that is created with one argument.</summary>
public abstract class BaseObject<T1> : BaseObject, IBaseObject<T1>
{
    public void Create(T1 arg1) => OnCreate(arg1);

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1);
}

public abstract class BaseObject<T1, T2> : BaseObject, IBaseObject<T1, T2>
{
    public void Create(T1 arg1, T2 arg2) => OnCreate(arg1, arg2);

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1, T2 arg2);
}

public abstract class BaseObject<T1, T2, T3> : BaseObject, IBaseObject<T1, T2, T3>
{
    public void Create(T1 arg1, T2 arg2, T3 arg3) => OnCreate(arg1, arg2, arg3);

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1, T2 arg2, T3 arg3);
}

public abstract class BaseObject<T1, T2, T3, T4> : BaseObject, IBaseObject<T1, T2, T3, T4>
{
    public void Create(T1 arg1, T2 arg2, T3 arg3, T4 arg4) => OnCreate(arg1, arg2, arg3, arg4);

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1, T2 arg2, T3 arg3, T4 arg4);
}
