using System.Collections;
using Ostrel.Core.Base;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.MultiThreading;

/// <summary>Work on another thread that the main loop polls, or that a routine waits for by yielding it.</summary>
public class AsyncRequest<TArg> : BaseObject<TArg>, IAsync, IEnumerator, IDisposable
{
    private volatile bool _isDone;
    private volatile bool _isDestroyed;

    protected TArg? Arg { get; private set; }
    protected bool IsDestroyed => _isDestroyed;

    public virtual bool IsDone
    {
        get => _isDone;
        protected set => _isDone = value;
    }
    public virtual float Progress { get; protected set; }

    /// <summary>The exception that ended the request, or null.</summary>
    public Exception? Error { get; private set; }

    public virtual object? Current => null;

    public virtual bool MoveNext() => !IsDone;

    public virtual void Reset() { }

    public virtual void Dispose()
    {
        if (!IsDestroyed)
            Destroy();
        GC.SuppressFinalize(this);
    }

    protected override void OnCreate(TArg arg)
    {
        Arg = arg;
        Error = null;
        Progress = 0;
        IsDone = false;
        _isDestroyed = false;
    }

    protected override void OnDestroy()
    {
        Arg = default;
        _isDestroyed = true;
    }

    /// <summary>Called on the worker thread.</summary>
    protected virtual void ErrorHandler(Exception e) => Logger.Error(e.ToString());

    private protected void RunOnWorker(Action work) =>
        Task.Run(() =>
        {
            if (IsDestroyed)
                return;
            try
            {
                work();
            }
            catch (Exception exception)
            {
                Error = exception;
                ErrorHandler(exception);
            }
            // A failed request is done too, or its caller would poll forever.
            Progress = 1;
            IsDone = true;
        });
}

/// <summary>A worker-thread request with a result.</summary>
public class AsyncRequest<TRet, TArg> : AsyncRequest<TArg>, IAsyncRequest<TRet>
{
    public virtual TRet? Value { get; protected set; }

    public override object? Current => Value;

    public override void Reset() => Value = default;

    protected override void OnDestroy()
    {
        Value = default;
        base.OnDestroy();
    }
}
