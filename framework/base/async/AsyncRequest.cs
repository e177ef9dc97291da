using System.Collections;
using Ostrel.Core.Base;
using Ostrel.Core.Coroutine;

namespace Ostrel.Core.Asynchronous;

/// <summary>
/// A request that a coroutine pool runs step by step on the main thread. A routine that yields it resumes when it has finished.
/// </summary>
public abstract class AsyncRequest : BaseObject, IAsyncRequest, IEnumerator
{
    private readonly RequestRun _run = new();

    public bool IsFinished
    {
        get => _run.IsFinished;
        protected set => _run.IsFinished = value;
    }
    public object? Current => null;

    public virtual void Setup(ICoroutinePool pool) => _run.Setup(pool, OnProcess);

    public virtual bool MoveNext() => !IsFinished;

    public virtual void Reset() { }

    protected abstract IEnumerator OnProcess();

    protected override void OnDestroy() => _run.End();
}
