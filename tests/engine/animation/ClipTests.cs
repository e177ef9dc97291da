/*
 * Drives named clips on one object through a test loop and checks the scale, tint and calls that
 * result. The constructor loads the motions below and gives the object an Animation and a
 * Listener, so a motion's calls land in the Listener's list. Tests then play a clip, advance time
 * and read the size. Loop.Step passes its whole time in a single frame, while Step on the test
 * loop counts frames. Disposing the loop ends each test.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Animations;

public sealed class ClipTests : IDisposable
{
    /// <summary>
    /// A key without a scale stands for scale 1. With "line" the value runs evenly from the key
    /// before, so "grow" has scale 1 at half a second; with "hold" the earlier value stays until
    /// the key's own time.
    /// </summary>
    private const string Motions = """
        <Motions>
          <Motion name="grow"><Key at="0" scale=".5"/><Key at="1" scale="1.5" ease="line"/></Motion>
          <Motion name="vanish"><Key at="0"/><Key at=".2" call="Halfway"/><Key at=".4" scale="0" call="Gone"/></Motion>
          <Motion name="beat" loop="true"><Key at="0" call="Beat"/><Key at=".5" scale="2" ease="line"/><Key at="1"/></Motion>
          <Motion name="glow" loop="true">
            <Key at="0" show="Light"/><Key at="1"/>
            <Key part="Light" at="0" alpha=".5"/>
          </Motion>
          <Motion name="fade"><Key at="0" move="0 100" alpha="0"/><Key at="1" ease="line"/></Motion>
          <Motion name="back" unscale="true"><Key at="0"/><Key at="1"/></Motion>
          <Motion name="late" loop="true" scatter="2"><Key at="0" scale=".5"/><Key at="1" scale="2" ease="hold"/></Motion>
        </Motions>
        """;

    private sealed class Listener : Component
    {
        /// <summary>
        /// Keeps the order of calls, so tests can compare the whole list and notice a repeated call
        /// as well as a missing one.
        /// </summary>
        public readonly List<string> Calls = [];
        /// <summary>
        /// Runs inside the call at the end of "vanish", which lets a test change the animation or
        /// its object while that clip is still being processed.
        /// </summary>
        public Action? OnGone;

        public void Halfway() => Calls.Add("halfway");

        public void Beat() => Calls.Add("beat");

        public void Gone()
        {
            Calls.Add("gone");
            OnGone?.Invoke();
        }
    }

    private readonly TestLoop _game = new();
    private readonly SceneObject _thing;
    private readonly Animation _animation;
    private readonly Listener _listener;

    public ClipTests()
    {
        _game.Loop.Clips.Motions.Add(Nodes.Parse(Motions));
        _thing = new("thing");
        _animation = _thing.AddComponent<Animation>();
        _listener = _thing.AddComponent<Listener>();
        foreach (
            var (name, motion) in new[]
            {
                ("Grow", "grow"),
                ("Disappear", "vanish"),
                ("Beat", "beat"),
                ("Glow", "glow"),
                ("Late", "late"),
                ("Back", "back"),
            }
        )
            _animation.Add(name, motion);
    }

    public void Dispose() => _game.Dispose();

    private float Size => _thing.Transform.WorldScale.X;

    /// <summary>
    /// The name must be one that the constructor added, since a missing clip is not handled here.
    /// </summary>
    private Clip Clip(string name) => _animation.Find(name)!;

    /// <summary>
    /// Shows the first frame of the default clip and leaves it standing. Rewinding comes first so
    /// that the sample is taken at time 0, and sampling must come before stopping because Stop
    /// keeps the pose that was last applied.
    /// </summary>
    private void Reset()
    {
        _animation.Rewind();
        _animation.Play();
        _animation.Sample();
        _animation.Stop();
    }

    [Fact]
    public void A_pose_lies_over_the_object_and_changes_nothing_of_its_own()
    {
        _thing.Transform.LocalScale = new(2);
        Assert.True(_animation.Play("Grow"));
        // The clip's scale multiplies the object's own: 2 * .5 = 1 now, 2 * 1 = 2 halfway and 2 *
        // 1.5 = 3 at the end.
        Assert.Equal(1, Size);
        _game.Loop.Step(.5f);
        Assert.Equal(2, Size, 4);
        // The time is now 1.1, past the length of 1, so the clip ends on its last key instead of
        // running beyond it.
        _game.Loop.Step(.6f);
        Assert.Equal(3, Size, 4);
        Assert.False(_animation.IsPlaying);
        _game.Step(10);
        Assert.Equal(3, Size, 4);
        Assert.Equal(new(2), _thing.Transform.LocalScale);
    }

    [Fact]
    public void Disappearing_twice_calls_the_end_once()
    {
        _animation.Play("Disappear");
        _game.Seconds(.2);
        // Playing a clip that already runs must not restart it. A restart would pass .2 again and
        // add a second "halfway" to the final list.
        _animation.Play("Disappear");
        _game.Seconds(.19);
        Assert.Equal(["halfway"], _listener.Calls);
        _game.Seconds(1);
        Assert.Equal(["halfway", "gone"], _listener.Calls);
    }

    /// <summary>
    /// One frame can cross several keys or rounds. In 2.5 seconds "beat" passes its first key at 0,
    /// 1 and 2, which gives three calls.
    /// </summary>
    [Theory]
    [InlineData("Disappear", 5, new[] { "halfway", "gone" })]
    [InlineData("Beat", 2.5f, new[] { "beat", "beat", "beat" })]
    public void A_long_frame_misses_no_call(string clip, float seconds, string[] calls)
    {
        _animation.Play(clip);
        _game.Loop.Step(seconds);
        Assert.Equal(calls, _listener.Calls);
    }

    [Fact]
    public void A_call_may_play_another_clip_or_end_the_object()
    {
        // The callback starts another clip from within the update of the one that is ending. Its
        // first frame must show at once, so the size is .5 and not the 0 that "vanish" ends with.
        _listener.OnGone = () => _animation.Play("Grow");
        _animation.Play("Disappear");
        _game.Loop.Step(.4f);
        Assert.Equal(.5f, Size, 4);
        _game.Loop.Step(.5f);
        Assert.Equal(1, Size, 4);

        _listener.OnGone = _thing.Destroy;
        _animation.Play("Disappear");
        _game.Loop.Step(1);
        // The field still holds a reference, so this relies on the object's own equality operator,
        // which treats a destroyed object as null.
        Assert.True(_thing == null);
    }

    [Fact]
    public void A_reset_leaves_the_first_frame_of_the_default_clip_and_runs_nothing()
    {
        _animation.Default = Clip("Grow");
        _animation.Play("Disappear");
        // Stops short of the "halfway" key at .2, so a call in the list could only come from the
        // reset or from a clip that went on running.
        _game.Seconds(.1);
        Reset();
        Assert.Equal(.5f, Size);
        _game.Seconds(2);
        Assert.Equal(.5f, Size);
        Assert.Empty(_listener.Calls);
    }

    [Fact]
    public void The_last_frame_can_be_shown_without_playing()
    {
        _animation.Play("Grow");
        // Setting the time alone is not enough; Sample puts the pose on the object. It then
        // outlasts Stop.
        Clip("Grow").Time = Clip("Grow").Length;
        _animation.Sample();
        Assert.Equal(1.5f, Size);
        _animation.Stop();
        _game.Seconds(1);
        Assert.Equal(1.5f, Size);

        // A fraction of .25 gives .5 + .25 * 1 = .75, and a speed of 0 holds the clip there
        // although it counts as playing.
        _animation.Play("Grow");
        (Clip("Grow").Fraction, Clip("Grow").Speed) = (.25f, 0);
        _game.Seconds(1);
        Assert.Equal(.75f, Size, 4);
    }

    [Fact]
    public void Off_and_on_in_one_call_restarts_what_plays_by_itself_and_a_cut_clip_leaves_nothing_behind()
    {
        _animation.Default = Clip("Grow");
        _animation.Play("Disappear");
        // At .3 the object is partly shrunk. Switching it off and on must remove that, and a
        // Default alone starts nothing, or the size would be .5.
        _game.Seconds(.3);
        (_thing.Active, _thing.Active) = (false, true);
        Assert.Equal(1, Size);

        // Entrance and Default differ here to tell which one starts on activation. After .5
        // seconds "Grow" gives 1, while "Disappear" would already have reached 0.
        _animation.Entrance = Clip("Grow");
        _animation.Default = Clip("Disappear");
        (_thing.Active, _thing.Active) = (false, true);
        _game.Loop.Step(.5f);
        Assert.Equal(1, Size, 4);
        (_thing.Active, _thing.Active) = (false, true);
        Assert.Equal(.5f, Size);
        // The entrance clip was halfway through, so a time of 0 shows that activation restarts it
        // rather than resuming it.
        Assert.Equal(0, Clip("Grow").Time);
    }

    [Fact]
    public void On_a_hidden_object_nothing_plays()
    {
        _thing.Active = false;
        Assert.False(_animation.Play("Grow"));
        _thing.Active = true;
        // The refused Play is not kept for later: had it started on activation, the size would now
        // be 1.5.
        _game.Seconds(1);
        Assert.Equal(1, Size);
    }

    [Fact]
    public void What_a_clip_lacks_is_said_once_and_ends_at_once()
    {
        List<string> log = [];
        void Listen(EngineLogKind _, string line) => log.Add(line);
        // The event is static and outlives this test, so the listener is taken off again before
        // the lines are compared.
        EngineLog.Written += Listen;
        Assert.False(_animation.Play("CloseAnimation"));
        EngineLog.Written -= Listen;
        Assert.Equal(["thing has no clip \"CloseAnimation\"."], log);
    }

    [Fact]
    public void The_next_clip_finds_children_as_they_were_before_the_last_one()
    {
        // The child starts hidden and opaque. "Glow" shows it at half alpha, and starting "Grow"
        // must first put both back, although "Grow" itself never mentions the child.
        var light = new SceneObject("Light", _thing.Transform) { Active = false };
        _animation.Play("Glow");
        Assert.True(light.Active);
        Assert.Equal(.5f, light.Transform.Tint.Color.A);
        _animation.Play("Grow");
        Assert.False(light.Active);
        Assert.Equal(1, light.Transform.Tint.Color.A);
    }

    [Fact]
    public void A_loop_goes_round_and_a_scattered_one_begins_later()
    {
        _animation.Play("Beat");
        // Three rounds leave .25, halfway between scale 1 at 0 and scale 2 at .5, hence 1.5.
        _game.Loop.Step(3.25f);
        Assert.Equal(1.5f, Size, 4);

        _game.Loop.Clips.Random = new(3);
        // Draws the same first number as the loop's generator with the same seed, and multiplies
        // it by the motion's scatter of 2 to foresee the delay. Any earlier draw from the loop's
        // generator would break this.
        double delay = 2 * new Random(3).NextSingle();
        _animation.Play("Late");
        _game.Loop.Step((float)delay + .9f);
        // At .9 the "hold" key at 1 is not reached yet, so the size is still exactly that of the
        // first key.
        Assert.Equal(.5f, Size);
        Assert.Equal(.9f, Clip("Late").Time, 4);
    }

    [Fact]
    public void Cross_fading_starts_from_the_present_pose()
    {
        _animation.Play("Grow");
        _game.Seconds(2);
        _animation.CrossFade("Back");
        Assert.Equal(1.5f, Size);
        // Halfway through the fade the size lies midway between the old pose and the new one: (1.5
        // + 1) / 2 = 1.25.
        _game.Loop.Step(.15f);
        Assert.Equal(1.25f, Size, 4);
        _game.Loop.Step(.2f);
        Assert.Equal(1, Size);
    }

    [Fact]
    public void Unscale_brings_back_what_was_shrunk_to_nothing()
    {
        // With a scale of zero no factor could make the object visible, so the clip has to replace
        // the object's own scale instead of multiplying it.
        _thing.Transform.LocalScale = default;
        _animation.Play("Back");
        Assert.Equal(1, Size);
    }

    [Fact]
    public void A_panel_fades_as_a_whole_while_only_its_body_moves()
    {
        var panel = new SceneObject("panel", rect: true);
        var body = new SceneObject("Body", panel.Transform, rect: true);
        var animation = panel.AddComponent<Animation>();
        animation.Body = "Body";
        animation.Add("Open", "fade");
        animation.Play("Open");
        _game.Loop.Step(.5f);
        // Halfway the motion is 50 up and half transparent. The move goes to the body alone, while
        // the alpha goes to the panel and is inherited; applied to both it would leave the body at
        // .25.
        Assert.Equal(0, panel.Transform.Position.Y);
        Assert.Equal(50, body.Transform.Position.Y, 3);
        Assert.Equal(.5f, panel.Transform.Tint.Color.A);
        Assert.Equal(.5f, body.Transform.Tint.Color.A);
    }

    /// <summary>The pivot is the point that stays fixed while the object shrinks to half its size.</summary>
    [Theory]
    [InlineData(true, null, 50, 20)]
    [InlineData(true, 0f, 50, 0)]
    [InlineData(false, null, 0, -.55f)]
    [InlineData(false, .5f, 0, .45f)]
    public void Things_turn_about_their_middle_or_foot_or_pivot(bool isRect, float? pivotY, float x, float y)
    {
        var thing = new SceneObject("it", rect: isRect);
        if (thing.Rect is { } rect)
            (rect.Pivot, rect.SizeDelta) = (Vector2.Zero, new(100, 40));
        else
        {
            var picture = thing.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.Size, picture.Shift) = (_game.Loop.Assets.MissingSprite, new(2), new(0, -.55f));
            // The expected middle comes from the renderer's bounds. This fits only a pivot of .5,
            // so a sprite row with another pivot needs its own calculation.
            if (pivotY is not null)
                y = picture.LocalBounds.Center.Y;
        }
        var animation = thing.AddComponent<Animation>();
        animation.Pivot = pivotY is { } part ? new(.5f, part) : null;
        animation.Add("Grow", "grow");
        animation.Play("Grow");
        // At time 0 "grow" has scale .5: the fixed point maps onto itself, and a point 1 to its
        // right ends up only .5 away.
        var stays = thing.Transform.ToWorld(new(x, y, 0));
        Assert.Equal((x, y), (stays.X, stays.Y));
        Assert.Equal(x + .5f, thing.Transform.ToWorld(new(x + 1, y, 0)).X, 4);
    }

    [Fact]
    public void Templates_name_clips_by_attributes_and_a_default_that_may_play_by_itself()
    {
        foreach (var (auto, size) in new[] { ("true", .5f), ("false", 1) })
        {
            var button = Nodes.Make(
                $"<Object name='it'><Animation Click='grow' Idle='beat' default='Click' auto='{auto}' pivot='.5 0'/></Object>",
                _game.World
            );
            var animation = button.GetComponent<Animation>()!;
            // Only the attributes that are not settings become clips, so default, auto and pivot
            // must not appear in this list.
            Assert.Equal(["Click", "Idle"], animation.Clips.Select(clip => clip.Name));
            Assert.Equal(("Click", new Vector2(.5f, 0)), (animation.Default?.Name, animation.Pivot));
            // Read without a step in between: with auto the first frame is applied during
            // creation, otherwise the size stays 1.
            Assert.Equal(size, button.Transform.WorldScale.X);
        }
    }

    [Fact]
    public void A_state_starts_anew_each_time()
    {
        var animator = new SceneObject("plate").AddComponent<Animator>();
        animator.Add("Glow", "grow");
        Assert.True(animator.Play("Glow"));
        _game.Loop.Step(.5f);
        // Unlike Animation, an Animator restarts a state that already runs, so the size falls from
        // 1 back to .5. Disabling it then removes the pose.
        Assert.True(animator.Play("Glow"));
        Assert.Equal(.5f, animator.Transform.WorldScale.X);
        animator.Enabled = false;
        Assert.Equal(1, animator.Transform.WorldScale.X);
    }

    [Fact]
    public void A_running_frame_allocates_nothing()
    {
        _animation.Play("Glow");
        // The first frames may still fill caches or grow lists, so they run before the
        // measurement. The counter covers this thread alone.
        _game.Step(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        _game.Step(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
