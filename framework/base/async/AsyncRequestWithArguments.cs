/*
 * Runs requests with one to three arguments as coroutines on a pool. Create stores the arguments,
 * Setup hands OnProcess to a RequestRun that starts it on the pool, and IsFinished turns true once
 * the routine has ended. Destroy clears the arguments and ends the run, after which Create and
 * Setup can be called again.
 */
using System.Collections;
using Ostrel.Core.Base;
using Ostrel.Core.Coroutine;

namespace Ostrel.Core.Asynchronous;

/// <inheritdoc cref="AsyncRequest"/>
public abstract class AsyncRequest<TArg> : BaseObject<TArg>, IAsyncRequest, IEnumerator
{
    /// <summary>
    /// Nullable because OnDestroy puts it back to its default; OnProcess receives it as non-null.
    /// </summary>
    public TArg? Arg;
    private readonly RequestRun _run = new();

    public bool IsFinished
    {
        get => _run.IsFinished;
        // A subclass that sets this to true releases a routine waiting on the request, but does
        // not stop its own routine on the pool.
        protected set => _run.IsFinished = value;
    }
    public object? Current => null;

    /// <summary>
    /// The lambda runs when the pool first advances the routine, so OnProcess gets the value that
    /// Arg has then, not the one it had when Setup was called.
    /// </summary>
    public virtual void Setup(ICoroutinePool pool) => _run.Setup(pool, () => OnProcess(Arg!));

    /// <summary>
    /// Returns true while the work is unfinished, so a pool that steps this object as a yielded
    /// routine keeps waiting; Current is null and gives it nothing further to run.
    /// </summary>
    public virtual bool MoveNext() => !IsFinished;

    public virtual void Reset() { }

    protected abstract IEnumerator OnProcess(TArg arg);

    protected override void OnCreate(TArg arg) => Arg = arg;

    protected override void OnDestroy()
    {
        Arg = default;
        _run.End();
    }
}

/// <inheritdoc cref="AsyncRequest"/>
public abstract class AsyncRequest<TArg1, TArg2> : BaseObject<TArg1, TArg2>, IAsyncRequest, IEnumerator
{
    public TArg1? Arg1;
    public TArg2? Arg2;
    private readonly RequestRun _run = new();

    public bool IsFinished
    {
        get => _run.IsFinished;
        protected set => _run.IsFinished = value;
    }
    public object? Current => null;

    public virtual void Setup(ICoroutinePool pool) => _run.Setup(pool, () => OnProcess(Arg1!, Arg2!));

    public virtual bool MoveNext() => !IsFinished;

    public virtual void Reset() { }

    protected abstract IEnumerator OnProcess(TArg1 arg1, TArg2 arg2);

    protected override void OnCreate(TArg1 arg1, TArg2 arg2)
    {
        Arg1 = arg1;
        Arg2 = arg2;
    }

    protected override void OnDestroy()
    {
        Arg1 = default;
        Arg2 = default;
        // Stops the routine if it was started and puts IsFinished back to false, so the object can
        // serve another run.
        _run.End();
    }
}

/// <inheritdoc cref="AsyncRequest"/>
public abstract class AsyncRequest<TArg1, TArg2, TArg3> : BaseObject<TArg1, TArg2, TArg3>, IAsyncRequest, IEnumerator
{
    public TArg1? Arg1;
    public TArg2? Arg2;
    public TArg3? Arg3;
    private readonly RequestRun _run = new();

    public bool IsFinished
    {
        get => _run.IsFinished;
        protected set => _run.IsFinished = value;
    }
    public object? Current => null;

    public virtual void Setup(ICoroutinePool pool) => _run.Setup(pool, () => OnProcess(Arg1!, Arg2!, Arg3!));

    public virtual bool MoveNext() => !IsFinished;

    public virtual void Reset() { }

    protected abstract IEnumerator OnProcess(TArg1 arg1, TArg2 arg2, TArg3 arg3);

    protected override void OnCreate(TArg1 arg1, TArg2 arg2, TArg3 arg3)
    {
        Arg1 = arg1;
        Arg2 = arg2;
        Arg3 = arg3;
    }

    protected override void OnDestroy()
    {
        Arg1 = default;
        Arg2 = default;
        Arg3 = default;
        _run.End();
    }
}
