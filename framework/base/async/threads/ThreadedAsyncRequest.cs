namespace Ostrel.Core.MultiThreading;

/// <summary>Begins its work when it is created, on a thread of the pool. Destroyed before that begins, it does nothing.</summary>
public abstract class ThreadedAsyncRequest<TArg> : AsyncRequest<TArg>
{
    protected abstract void OnThreadedHandle(TArg arg);

    protected override void OnCreate(TArg arg)
    {
        base.OnCreate(arg);
        RunOnWorker(() => OnThreadedHandle(arg));
    }
}

/// <inheritdoc cref="ThreadedAsyncRequest{TArg}"/>
public abstract class ThreadedAsyncRequest<TRet, TArg> : AsyncRequest<TRet, TArg>
{
    protected abstract TRet OnThreadedHandle(TArg arg);

    protected override void OnCreate(TArg arg)
    {
        base.OnCreate(arg);
        RunOnWorker(() => Value = OnThreadedHandle(arg));
    }
}
