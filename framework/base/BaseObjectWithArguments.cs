/*
 * Adds creation with one to four typed arguments to BaseObject. Each Create hands its arguments to
 * the abstract OnCreate with the same parameters, which a subclass implements to store or use
 * them, and then calls MarkCreated. The four classes differ only in the number of arguments.
 */
namespace Ostrel.Core.Base;

/// <summary>A base object that takes creation arguments. <c>Create()</c> without them only clears the destroyed flag.</summary>
public abstract class BaseObject<T1> : BaseObject, IBaseObject<T1>
{
    public void Create(T1 arg1)
    {
        OnCreate(arg1);
        // Reached only when OnCreate returns. If it throws, the exception goes to the caller and
        // the object is not marked as created.
        MarkCreated();
    }

    /// <summary>
    /// Left empty so that a subclass has to implement only the overload that receives the argument.
    /// </summary>
    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1);
}

/// <inheritdoc cref="BaseObject{T1}"/>
public abstract class BaseObject<T1, T2> : BaseObject, IBaseObject<T1, T2>
{
    public void Create(T1 arg1, T2 arg2)
    {
        OnCreate(arg1, arg2);
        MarkCreated();
    }

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1, T2 arg2);
}

/// <inheritdoc cref="BaseObject{T1}"/>
public abstract class BaseObject<T1, T2, T3> : BaseObject, IBaseObject<T1, T2, T3>
{
    public void Create(T1 arg1, T2 arg2, T3 arg3)
    {
        OnCreate(arg1, arg2, arg3);
        MarkCreated();
    }

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1, T2 arg2, T3 arg3);
}

/// <inheritdoc cref="BaseObject{T1}"/>
public abstract class BaseObject<T1, T2, T3, T4> : BaseObject, IBaseObject<T1, T2, T3, T4>
{
    public void Create(T1 arg1, T2 arg2, T3 arg3, T4 arg4)
    {
        OnCreate(arg1, arg2, arg3, arg4);
        MarkCreated();
    }

    protected override void OnCreate() { }

    protected abstract void OnCreate(T1 arg1, T2 arg2, T3 arg3, T4 arg4);
}
