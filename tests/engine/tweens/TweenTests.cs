using System.Numerics;
using GameEngine;

namespace Tests.Engine.Tweens;

public sealed class TweenTests : IDisposable
{
    private readonly TestLoop _game = new();
    private readonly List<string> _log = [];
    private readonly Transform _thing;

    public TweenTests() => _thing = new SceneObject("thing").Transform;

    public void Dispose() => _game.Dispose();

    private float X => _thing.LocalPosition.X;

    private Tween Move(float x, float seconds) => _thing.TweenLocalPosition(new(x, 0, 0), seconds);

    private Tween Logged(Tween tween, string name) =>
        tween.OnComplete(() => _log.Add(name + " done")).OnKill(() => _log.Add(name + " killed"));

    [Theory]
    [InlineData(.01f)]
    [InlineData(.1f)]
    [InlineData(.25f)]
    public void It_shows_the_present_moment_at_every_frame_rate(float frame)
    {
        _thing.LocalPosition = new(2, 0, 0);
        Move(10, 1).Delayed(.5f).Eased(Ease.Line);
        Assert.Equal(2, X);
        _game.Seconds(.5, frame);
        Assert.Equal(2, X, 3);
        _game.Seconds(.5, frame);
        Assert.Equal(6, X, 3);
        _game.Seconds(.5, frame);
        Assert.Equal(10, X);
        Assert.False(_thing.HasTweens());
    }

    [Fact]
    public void Fast_then_slow_unless_told_otherwise()
    {
        Move(8, 1);
        _game.Loop.Step(.5f);
        Assert.Equal(6, X, 3);
    }

    [Fact]
    public void A_chain_takes_as_long_as_its_parts_and_ends_before_a_longer_delay()
    {
        var delay = Wait.Seconds(1.25);
        Logged(Move(1, .4f), "first").OnComplete(() => Logged(Move(2, .8f), "second"));
        while (!delay.IsCompleted)
            _game.Loop.Step(.13f);
        Assert.Equal(["first done", "second done"], _log);
    }

    [Fact]
    public void Several_short_parts_fit_into_one_long_frame()
    {
        void Next(int left) =>
            Move(left, .1f)
                .OnComplete(() =>
                {
                    if (left > 0)
                        Next(left - 1);
                    else
                        _log.Add("all");
                });
        Next(4);
        _game.Loop.Step(.45f);
        Assert.InRange(X, .1f, .9f);
        Assert.Empty(_log);
        _game.Loop.Step(.05f);
        Assert.Equal(["all"], _log);
    }

    [Fact]
    public void It_can_be_awaited()
    {
        async Task Hop()
        {
            await Move(1, .1f);
            _log.Add("up");
            await Move(0, .1f);
            _log.Add("down");
        }
        _game.Step(); // installs the loop's synchronization context
        var hop = Hop();
        _game.Loop.Step(.2f);
        Assert.Equal(["up", "down"], _log);
        Assert.True(hop.IsCompletedSuccessfully);

        var second = Hop();
        _thing.KillTweens();
        Assert.True(second.IsCanceled);
    }

    /// <summary>Each case kills twice; the second call must do nothing.</summary>
    [Theory]
    [InlineData(false, 2.5f, "killed")]
    [InlineData(true, 10, "done")]
    public void Kill(bool complete, float x, string ending)
    {
        var tween = Logged(Move(10, 1).Eased(Ease.Line), "it");
        _game.Loop.Step(.25f);
        tween.Kill(complete);
        tween.Kill(complete);
        _game.Loop.Step(1);
        Assert.Equal(x, X, 3);
        Assert.Equal(["it " + ending], _log);
    }

    [Fact]
    public void One_without_length_shows_its_end_at_once_and_completes_in_the_next_step()
    {
        Tween? stored = null;
        stored = Move(3, 0).OnComplete(() => _log.Add(stored is null ? "too early" : "stored"));
        Assert.Equal(3, X);
        Assert.Empty(_log);
        _game.Loop.Step(.01f);
        Assert.Equal(["stored"], _log);

        Move(9, 0).Delayed(.1f);
        Assert.Equal(3, X);
        _game.Loop.Step(.1f);
        Assert.Equal(9, X);
    }

    [Fact]
    public void Those_without_length_that_start_each_other_do_not_hold_up_a_frame()
    {
        int rounds = 0;
        void Again() =>
            Tween.After(
                0,
                () =>
                {
                    rounds++;
                    Again();
                }
            );
        Again();
        _game.Step(5);
        Assert.Equal(5, rounds);
    }

    [Fact]
    public void It_ends_with_its_object_as_if_killed()
    {
        var tween = Logged(Move(1, 1), "it");
        _game.Loop.Step(.1f);
        _thing.Object.Destroy();
        _game.Loop.Step(2);
        Assert.Equal(["it killed"], _log);
        Assert.False(tween.IsRunning);
        Assert.False(Move(1, 1).IsRunning);
    }

    [Fact]
    public void There_and_back_from_where_it_is_and_home_again()
    {
        _thing.LocalPosition = new(5, 0, 0);
        Logged(Move(1, 1).Relative().Delayed(.5f).Eased(Ease.Line).BackAndForth(), "lean");
        _game.Loop.Step(1.25f);
        Assert.Equal(5.75f, X, 3);
        _game.Loop.Step(1);
        Assert.Equal(5.25f, X, 3);

        _thing.PlayBackTweens();
        _game.Loop.Step(.125f);
        Assert.Equal(5.125f, X, 3);
        _game.Loop.Step(1);
        Assert.Equal(5, X);
        Assert.Equal(["lean killed"], _log);
    }

    [Fact]
    public void Rewinding_all_tweens_of_a_thing_restores_what_the_first_one_found()
    {
        _thing.LocalPosition = new(5, 0, 0);
        Move(1, 1).Relative().BackAndForth();
        _game.Loop.Step(.7f);
        Move(100, 1);
        _game.Loop.Step(.7f);
        _thing.RewindTweens();
        Assert.Equal(5, X);
        _game.Loop.Step(1);
        Assert.Equal(5, X);
    }

    [Fact]
    public void Time_scale_and_speed()
    {
        Logged(Tween.After(1, () => { }), "normal");
        Logged(Tween.Value(0f, 1f, 10, _ => { }), "fast").Speed = 20;
        _game.Loop.Clock.TimeScale = 0;
        _game.Loop.Step(1);
        Assert.Empty(_log);
        _game.Loop.Clock.TimeScale = 1;
        _game.Loop.Step(.5f);
        Assert.Equal(["fast done"], _log);
        _game.Loop.Step(.5f);
        Assert.Equal(["fast done", "normal done"], _log);
    }

    [Fact]
    public void A_sequence_ends_after_its_last_part()
    {
        var landing = Logged(Logged(Move(4, .3f), "move").Then(_thing.TweenLocalScale(.75f, .3f)), "all");
        _game.Loop.Step(.3f);
        Assert.Equal(1, _thing.LocalScale.X);
        _game.Loop.Step(.29f);
        Assert.True(landing.IsRunning);
        _game.Loop.Step(.01f);
        Assert.Equal(.75f, _thing.LocalScale.X);
        Assert.Equal(["move done", "all done"], _log);
    }

    [Theory]
    [InlineData(false, 0, 1, "all killed")]
    [InlineData(true, 4, .75f, "all done")]
    public void Killing_a_sequence_ends_all_its_parts(bool complete, float x, float scale, string ending)
    {
        var landing = Logged(Move(4, .3f).Then(_thing.TweenLocalScale(.75f, .3f)), "all");
        landing.Kill(complete);
        _game.Loop.Step(1);
        Assert.Equal((x, scale), (X, _thing.LocalScale.X));
        Assert.Equal([ending], _log);
    }

    [Fact]
    public void Callbacks_may_start_kill_and_fail_without_harm_to_others()
    {
        _game.ExpectErrors();
        var victim = Logged(Tween.After(1, () => { }), "victim");
        Logged(Tween.Value(0f, 1f, .5f, _ => throw new InvalidOperationException("step")), "faulty").OnComplete(() => victim.Kill());
        Tween? self = null;
        self = Logged(Tween.Value(0f, 1f, .5f, _ => self!.Kill()), "self");
        _game.Seconds(1, .5f);
        Assert.Equal(["faulty done", "self killed", "victim killed"], _log.Order(StringComparer.Ordinal));
        Assert.Single(_game.Errors);
    }

    [Fact]
    public void Whole_numbers_pass_through_whole_numbers_and_end_exactly()
    {
        List<int> coins = [];
        Tween.Value(0, 10, 1, coins.Add).Eased(Ease.Line);
        long seconds = 0;
        Tween.Value(5L, long.MaxValue, 1, value => seconds = value);
        _game.Seconds(1, .25f);
        Assert.Equal([2, 5, 8, 10], coins);
        Assert.Equal(long.MaxValue, seconds);
    }

    [Fact]
    public void Colours_alpha_and_anchored_places()
    {
        var panel = new SceneObject("panel", rect: true);
        var image = panel.AddComponent<Image>();
        var group = panel.AddComponent<CanvasGroup>();
        image.TweenColor(Color.Black, 1).Eased(Ease.Line);
        group.TweenAlpha(0, 1).Eased(Ease.Line);
        panel.Rect!.TweenAnchoredPosition(new(10, 20), 1).Eased(Ease.Line);
        _game.Loop.Step(.5f);
        Assert.Equal(new Color(.5f, .5f, .5f, 1), image.Color);
        Assert.Equal(.5f, group.Alpha);
        Assert.Equal(new Vector2(5, 10), panel.Rect!.AnchoredPosition);
    }

    [Theory]
    [InlineData(false, 5, 0)]
    [InlineData(true, 5.1f, -.6f)]
    public void A_path_leads_through_its_points_at_an_even_pace(bool curved, float x, float y)
    {
        _thing.TweenLocalPath([new(0, 0, 0), new(10, 0, 0), new(10, 10, 0)], 1, curved).Eased(Ease.Line);
        _game.Loop.Step(.25f);
        Assert.Equal(x, X, .1f);
        Assert.Equal(y, _thing.LocalPosition.Y, .1f);
        _game.Loop.Step(.25f);
        Assert.Equal(new(10, 0, 0), _thing.LocalPosition, (a, b) => Vector3.Distance(a, b) < .1f);
        _game.Loop.Step(.5f);
        Assert.Equal(new(10, 10, 0), _thing.LocalPosition);
    }

    [Fact]
    public void A_running_frame_allocates_nothing()
    {
        Move(5, 100);
        Tween.Value(0, 1000, 100, static _ => { });
        _game.Step(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        _game.Step(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
