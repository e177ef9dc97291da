/*
 * Checks how a pool spreads coroutines over a fixed number of runners. Work writes its name to
 * _steps when it begins and again when it ends, so the list shows which task got a runner and
 * when. The loop supplies the frames on which running tasks advance.
 */
using System.Collections;
using Ostrel.Core.Coroutine;

namespace Tests.Framework.Storage;

public sealed class CoroutinePoolTests : IDisposable
{
    private readonly TestLoop _loop = new();
    private readonly List<string> _steps = [];

    public void Dispose() => _loop.Dispose();

    [Fact]
    public void Tasks_wait_in_order_for_a_runner_and_can_be_stopped_anywhere()
    {
        var pool = new CoroutinePool(null, 2);
        Assert.Equal([1, 2, 3, 4, 5], "abcde".Select(name => pool.StartCoroutine(Work(name, 10))).ToArray());
        // Two runners take the first two tasks inside StartCoroutine, before any frame; the other
        // three wait.
        Assert.Equal(["a", "b"], _steps);
        Assert.Matches(@"^CoroutinePools/Pool_\d+\(Unnamed\)/Coroutine_1$", pool.RunnerList[1].Object.Path);
        Assert.Throws<CoroutinePoolInvalidStateException>(() => pool.RunTask(default, 0));

        // Task 1 is running and task 3 still waiting. Stopping the first frees a runner for d, and
        // c never begins.
        pool.StopCoroutine(1);
        pool.StopCoroutine(3);
        _loop.Step(30);
        Assert.Equal(["a", "b", "d", "b ends", "e", "d ends", "e ends"], _steps);
        Assert.Equal(2, pool.RunnerList.Count(runner => runner is { IsStopped: true, IsFinished: true, TaskHandle: 0 }));

        pool.StartCoroutine(Work('f', 1));
        pool.Destroy();
        _loop.Step(5);
        // The pool is destroyed while f is running, so its end is never written.
        Assert.Equal("f", _steps[^1]);
        Assert.Equal(0, CoroutinePool.PoolParent.Transform.ChildCount);
    }

    /// <summary>
    /// With 0 frames the task fails while it is being started, with 2 during a later frame.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_failed_task_frees_its_runner(int frames)
    {
        _loop.ExpectErrors();
        var pool = new CoroutinePool("One", 1);
        pool.StartCoroutine(Work('a', frames, fails: true));
        pool.StartCoroutine(Work('b', 0));
        _loop.Step(5);
        Assert.Equal(["a", "b", "b ends"], _steps);
        Assert.NotEmpty(_loop.Errors);
    }

    private IEnumerator Work(char name, int frames, bool fails = false)
    {
        _steps.Add($"{name}");
        for (int i = 0; i < frames; i++)
            yield return null;
        // The exception is thrown before Add is called, so a failing task leaves only its name.
        _steps.Add(fails ? throw new InvalidOperationException() : $"{name} ends");
    }
}
