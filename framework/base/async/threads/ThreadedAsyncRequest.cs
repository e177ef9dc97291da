namespace Ostrel.Core.MultiThreading;

/// <summary>
/// Queues its work on the thread pool when it is created. The work is skipped if the request is destroyed before it starts.
/// </summary>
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
