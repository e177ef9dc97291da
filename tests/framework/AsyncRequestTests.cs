using System.Collections;
using Ostrel.Core.Asynchronous;
using Ostrel.Core.Coroutine;
using Ostrel.Core.MultiThreading;

namespace Tests.Framework;

public class AsyncRequestTests
{
    /// <summary>Steps one routine and the routines that it yields.</summary>
    private sealed class Pool : ICoroutinePool
    {
        private readonly Stack<IEnumerator> _steps = new();

        public int StartCoroutine(IEnumerator routine)
        {
            _steps.Push(routine);
            return 1;
        }

        public void StopCoroutine(int handle) => _steps.Clear();

        public void Step()
        {
            while (_steps.TryPeek(out var steps))
                if (!steps.MoveNext())
                    _steps.Pop();
                else if (steps.Current is IEnumerator nested)
                    _steps.Push(nested);
                else
                    return;
        }
    }

    private sealed class Count : Ostrel.Core.Asynchronous.AsyncRequest<int>
    {
        public int Done;

        protected override IEnumerator OnProcess(int arg)
        {
            for (; Done < arg; Done++)
                yield return null;
        }
    }

    [Fact]
    public void A_request_runs_on_a_pool_and_can_be_used_again()
    {
        var pool = new Pool();
        var request = new Count();
        request.Create(2);
        request.Setup(pool);
        Assert.Throws<AsyncRequestAlreadySetupException>(() => request.Setup(pool));
        pool.Step();
        pool.Step();
        Assert.True(request.MoveNext());
        pool.Step();
        Assert.False(request.MoveNext());

        request.Destroy();
        Assert.Throws<ArgumentNullException>(() => request.Setup(null!));
        request.Destroy();
        request.Done = 0;
        request.Create(9);
        request.Setup(pool);
        pool.Step();
        request.Destroy();
        pool.Step();
        Assert.Equal(0, request.Done);
    }

    private sealed class Half : ThreadedAsyncRequest<int, int>
    {
        public Exception? Handled;

        protected override int OnThreadedHandle(int arg) => arg % 2 == 0 ? arg / 2 : throw new ArgumentException("odd");

        protected override void ErrorHandler(Exception e) => Handled = e;
    }

    [Fact]
    public void Work_on_another_thread_ends_also_when_it_fails()
    {
        var request = new Half();
        request.Create(8);
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, 5000));
        Assert.Equal((4, 1f, null), (request.Value, request.Progress, request.Error));

        request.Create(7);
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, 5000));
        Assert.Equal("odd", request.Error!.Message);
        Assert.Same(request.Error, request.Handled);
    }

    [Theory]
    [InlineData(10, -1, true, 10, 1)]
    [InlineData(0, -1, true, 0, 0)]
    [InlineData(10, 3, true, 4, 0)]
    [InlineData(10, 3, false, 10, 0)]
    public async Task A_run_handles_its_contexts_in_order_until_an_error(int count, int failing, bool aborts, int handled, int completed)
    {
        var seen = new List<int>();
        int completions = 0,
            errors = 0;
        var runner = ParallelTaskRunner<int>
            .Spawn(1)
            .AbortOnError(aborts)
            .OnComplete(() => completions++)
            .OnError(_ => errors++)
            .OnHandle(context =>
            {
                seen.Add(context);
                if (context == failing)
                    throw new InvalidOperationException();
            })
            .Run(Enumerable.Range(0, count));
        var error = await runner.Wait().WaitAsync(TimeSpan.FromSeconds(5));
        Assert.Equal(Enumerable.Range(0, handled), seen);
        Assert.Equal((completed, failing < 0 ? 0 : 1, failing < 0), (completions, errors, error == null));
        Assert.Equal(handled == count, runner.IsComplete());
    }

    [Fact]
    public async Task An_error_of_the_completion_callback_counts_like_one_of_the_handler()
    {
        Exception? reported = null;
        var runner = ParallelTaskRunner<int>.Spawn(2).OnComplete(() => throw new IOException()).OnError(e => reported = e).Run([1, 2, 3]);
        Assert.IsType<IOException>(await runner.Wait());
        Assert.IsType<IOException>(reported);
    }
}
