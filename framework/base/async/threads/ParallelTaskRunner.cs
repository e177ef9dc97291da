using System.Collections.Concurrent;
using Ostrel.Core.Base;

namespace Ostrel.Core.MultiThreading;

/// <summary>
/// Hands a list of contexts to a few workers of the thread pool, in order. All callbacks come on worker threads.
/// One runner serves one run.
/// </summary>
public class ParallelTaskRunner<T> : BaseObject
{
    public const int MaxThreadCount = 32;
    public const int DefaultThreadCount = 4;

    private readonly int _threadCount;
    private readonly CancellationTokenSource _cancellation = new();
    private ConcurrentQueue<T> _taskWaiting = [];
    private Task _workers = Task.CompletedTask;
    private Action<T>? _onHandle;
    private Action? _onComplete;
    private Action<Exception>? _onError;
    private volatile Exception? _lastError;
    private bool _abortOnError = true;
    private int _taskTotalCount;
    private int _taskFinishedCount;

    private ParallelTaskRunner(int threadCount) => _threadCount = Math.Min(threadCount, MaxThreadCount);

    public static ParallelTaskRunner<T> Spawn(int threadCount = DefaultThreadCount)
    {
        var runner = new ParallelTaskRunner<T>(threadCount);
        runner.Create();
        return runner;
    }

    public ParallelTaskRunner<T> OnHandle(Action<T> handler)
    {
        _onHandle = handler;
        return this;
    }

    /// <summary>Called once, after the last context, in a run without errors.</summary>
    public ParallelTaskRunner<T> OnComplete(Action handler)
    {
        _onComplete = handler;
        return this;
    }

    public ParallelTaskRunner<T> OnError(Action<Exception> handler)
    {
        _onError = handler;
        return this;
    }

    /// <summary>On by default: the workers take no further context after an error.</summary>
    public ParallelTaskRunner<T> AbortOnError(bool value)
    {
        _abortOnError = value;
        return this;
    }

    public ParallelTaskRunner<T> Run(IEnumerable<T> contexts)
    {
        _taskWaiting = new(contexts);
        _taskTotalCount = _taskWaiting.Count;
        _taskFinishedCount = 0;
        _workers = Task.WhenAll(Enumerable.Range(0, _threadCount).Select(_ => Task.Run(Work)));
        return this;
    }

    /// <summary>True when every context has been handled, with or without an error.</summary>
    public bool IsComplete() => Volatile.Read(ref _taskFinishedCount) == _taskTotalCount;

    /// <summary>Waits for all workers and returns the last error, or null.</summary>
    public async Task<Exception?> Wait()
    {
        await _workers;
        return _lastError;
    }

    protected override void OnCreate() { }

    protected override void OnDestroy() => _cancellation.Cancel();

    private void Work()
    {
        while (!_cancellation.IsCancellationRequested && _taskWaiting.TryDequeue(out var context))
        {
            Guarded(() => _onHandle?.Invoke(context));
            if (Interlocked.Increment(ref _taskFinishedCount) == _taskTotalCount && _lastError == null)
                Guarded(() => _onComplete?.Invoke());
        }
    }

    private void Guarded(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception exception)
        {
            _lastError = exception;
            if (_abortOnError)
                _cancellation.Cancel();
            _onError?.Invoke(exception);
        }
    }
}
