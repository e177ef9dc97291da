using System.Collections;
using Ostrel.Core.Coroutine;

namespace Ostrel.Core.Asynchronous;

/// <summary>The state of one run of a request on its coroutine pool.</summary>
internal sealed class RequestRun
{
    private ICoroutinePool? _pool;
    private int _handle;
    private bool _setup;

    public bool IsFinished { get; set; }

    public void Setup(ICoroutinePool pool, Func<IEnumerator> work)
    {
        if (_setup)
            throw new AsyncRequestAlreadySetupException();
        _setup = true;
        ArgumentNullException.ThrowIfNull(pool);
        _pool = pool;
        _handle = pool.StartCoroutine(Process(work));
    }

    /// <summary>Stops the routine if it still runs, so that the request can be set up again.</summary>
    public void End()
    {
        if (_handle > 0)
            _pool?.StopCoroutine(_handle);
        _pool = null;
        _handle = 0;
        _setup = IsFinished = false;
    }

    private IEnumerator Process(Func<IEnumerator> work)
    {
        yield return work();
        IsFinished = true;
    }
}
