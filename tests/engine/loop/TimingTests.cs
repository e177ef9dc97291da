/*
 * Checks timers, awaited waits, routines and the return of work from other threads, all driven by
 * stepping a TestLoop by hand. Time passes only when a test steps, so results don't depend on the
 * speed of the machine, except where real thread work is awaited. Step on the TestLoop takes a
 * number of frames, Seconds runs frames for a span of time, and Step on its Loop runs one frame of
 * the given length.
 */
using System.Collections;
using GameEngine;

namespace Tests.Engine.Loop;

public sealed class TimingTests : IDisposable
{
    private readonly TestLoop _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_repeating_timer_fires_after_whole_periods_and_once_a_frame()
    {
        int fired = 0;
        var timer = _game.Loop.Timers.Start(1, () => fired++, repeat: true);
        _game.Seconds(.9, step: .1f);
        Assert.Equal(0, fired);
        _game.Seconds(.1, step: .1f);
        Assert.Equal(1, fired);
        // Ten periods pass within one frame, yet the timer fires once and does not catch up on the
        // others.
        _game.Loop.Step(10);
        Assert.Equal(2, fired);
        timer!.Cancel();
        _game.Loop.Step(10);
        Assert.Equal(2, fired);
    }

    [Fact]
    public void A_timer_may_cancel_itself_and_ends_with_its_owner()
    {
        int own = 0,
            owned = 0;
        // Declared ahead of the call because the callback captures the variable and needs it to
        // cancel its own timer.
        GameTimer? timer = null;
        timer = _game.Loop.Timers.Start(
            1,
            () =>
            {
                own++;
                timer!.Cancel();
            },
            repeat: true
        );
        var owner = new SceneObject("owner") { Active = false };
        _game.Loop.Timers.Start(1, () => owned++, repeat: true, owner: owner);
        // The extra hundredth keeps rounding in the summed steps from missing the third firing.
        _game.Seconds(3.01);
        Assert.Equal((1, 3), (own, owned)); // an inactive owner does not pause its timers
        owner.Destroy();
        _game.Seconds(2);
        Assert.Equal(3, owned);
        // The result can be null, as with this destroyed owner and missing callback, so callers
        // must allow for that.
        Assert.Null(_game.Loop.Timers.Start(1, null, owner: owner));
    }

    [Fact]
    public void Game_time_can_stand_still_while_real_time_goes_on()
    {
        bool real = false;
        var delay = Wait.Seconds(1);
        _game.Loop.Timers.Start(1, () => real = true, realTime: true);
        _game.Loop.Clock.TimeScale = 0;
        _game.Seconds(5);
        Assert.True(real);
        Assert.False(delay.IsCompleted);
        _game.Loop.Clock.TimeScale = 1;
        // None of the five seconds spent at scale 0 counted towards the delay, so it needs its
        // full second now.
        _game.Seconds(1.1);
        Assert.True(delay.IsCompletedSuccessfully);
    }

    [Fact]
    public void Awaits_run_inside_the_call_that_completes_them()
    {
        var source = new TaskCompletionSource<int>();
        int got = 0;
        async Task Flow() => got = await source.Task;
        // The flow runs up to its await here. SetResult then resumes it before returning, with no
        // frame stepped in between.
        Flow().Forget();
        source.SetResult(7);
        Assert.Equal(7, got);
    }

    [Fact]
    public void Work_of_other_threads_comes_back_in_the_frame()
    {
        int thread = 0;
        async Task Flow()
        {
            await Task.Run(() => { });
            thread = Environment.CurrentManagedThreadId;
        }
        var flow = Flow();
        // The continuation needs a stepped frame to run on this thread, so the loop keeps stepping
        // instead of blocking on the task. The limit of 1000 rounds ends the test if it never
        // completes.
        for (int i = 0; i < 1000 && !flow.IsCompleted; i++, Thread.Sleep(1))
            _game.Step(1);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void A_destroyed_object_ends_its_flows_without_a_word()
    {
        var owner = new SceneObject("owner");
        bool reached = false;
        async Task Flow()
        {
            // Destroying the owner cancels the token, so the await throws and the next line is
            // skipped. Forget lets that cancellation pass silently.
            await Wait.Milliseconds(500, owner.DestroyToken);
            reached = true;
        }
        Flow().Forget();
        _game.Step(1);
        owner.Destroy();
        _game.Seconds(1);
        Assert.False(reached);
    }

    [Fact]
    public void A_wait_of_nothing_ends_in_the_next_frame()
    {
        var wait = Wait.Milliseconds(0);
        var end = Wait.EndOfFrame();
        Assert.False(wait.IsCompleted || end.IsCompleted);
        _game.Step(1);
        Assert.True(wait.IsCompleted && end.IsCompleted);
    }

    private sealed class Worker : Component;

    [Fact]
    public void Routines_wait_for_frames_seconds_and_each_other()
    {
        var log = new List<string>();
        IEnumerator Inner()
        {
            log.Add("inner");
            yield return new WaitForSeconds(1);
            log.Add("inner done");
        }
        IEnumerator Outer()
        {
            log.Add("first");
            yield return null;
            log.Add("second");
            yield return Inner();
            log.Add("third");
        }
        var worker = new SceneObject("it").AddComponent<Worker>();
        worker.StartRoutine(Outer());
        // StartRoutine runs the routine up to its first yield before it returns, so no frame is
        // needed for this entry.
        Assert.Equal(["first"], log);
        _game.Step(1);
        // The nested routine begins in the same frame in which the outer one yields it.
        Assert.Equal(["first", "second", "inner"], log);
        _game.Seconds(1.1);
        Assert.Equal("third", log[^1]);

        var endless = worker.StartRoutine(Endless());
        // Deactivating the object stops its routines at once, without a frame.
        worker.Object.Active = false;
        Assert.False(endless.IsRunning);
        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public void Waiting_costs_no_memory()
    {
        new SceneObject("it").AddComponent<Worker>();
        _game.Loop.Timers.Start(1000, () => { }, repeat: true);
        var wait = Wait.Seconds(1000);
        // These frames let first-time allocations happen before counting. The timer and the wait
        // are far from due, so the count covers waiting alone.
        _game.Step(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        _game.Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.False(wait.IsCompleted);
    }
}
