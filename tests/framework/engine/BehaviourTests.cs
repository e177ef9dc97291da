/*
 * Drives several engine components frame by frame and compares what they report or change with
 * what is expected at each moment. Step supplies frames of a fixed length, so elapsed time is the
 * product of its two arguments. Callbacks write into _calls, whose order and count the tests then
 * check. The test framework builds a new instance for each test, so the loop, the object and the
 * list are not shared between tests.
 */
using System.Numerics;
using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.Core.Behaviours.Culling;
using Ostrel.Core.Behaviours.Snapshots;
using Ostrel.Core.Singletons;
using Ostrel.Core.Utils;

namespace Tests.Framework.Engine;

public sealed class BehaviourTests : IDisposable
{
    private readonly TestLoop _loop = new();
    /// <summary>
    /// Field initializers run from top to bottom, so the loop exists before this object is made.
    /// </summary>
    private readonly SceneObject _object = new("Thing");
    private readonly List<string> _calls = [];

    public void Dispose() => _loop.Dispose();

    /// <summary>
    /// Quarters and halves of a second are exact in binary, so their sums meet a limit without
    /// rounding: four frames of .25 are exactly 1.
    /// </summary>
    private void Step(float seconds, int frames)
    {
        for (int i = 0; i < frames; i++)
            _loop.Loop.Step(seconds);
    }

    [Fact]
    public void Actions_come_later_in_a_time_of_their_own()
    {
        var invoker = _object.AddComponent<MethodInvoker>();
        // A delay of zero runs the action inside the call, without waiting for a frame.
        invoker.DelayInvoke(0, () => _calls.Add("now"));
        Assert.Equal(["now"], _calls);

        // This quarter second passes before the delay is requested and must not count towards it:
        // two frames later .5 seconds are over, after four the full second.
        Step(.25f, 1);
        invoker.DelayInvoke(1, _calls.Add, "later");
        Step(.25f, 2);
        Assert.Single(_calls);
        Step(.25f, 2);
        Assert.Equal(["now", "later"], _calls);

        invoker.TimeScale = 2;
        int rounds = 0;
        invoker.LoopInvoke(1, () => ++rounds == 4, invokeImmediately: true);
        // At double speed four frames of .25 count as two seconds: one immediate round and two
        // timed ones make 3.
        Step(.25f, 4);
        Assert.Equal(3, rounds);
        // Switching the component off drops the pending loop. Eight more frames would be four
        // seconds at this speed, yet no round is added.
        invoker.Enabled = false;
        invoker.Enabled = true;
        Step(.25f, 8);
        Assert.Equal(3, rounds);
    }

    [Fact]
    public void A_sound_reports_its_end_once()
    {
        // 44100 samples in one channel at 44100 per second last one second.
        var clip = new SoundSamples(new short[44100], 1, 44100);
        var player = _object.AddComponent<AudioPlayer>();
        using (var log = new LogRecorder())
        {
            player.Play();
            Assert.Equal(["Error : AudioClip not set."], log.Lines);
        }
        player.Play(clip, false, 1, () => _calls.Add("dropped"));
        // A new Play replaces the one before it, whose callback is then never called.
        player.Play(clip, false, .5f, () => _calls.Add("ended"));
        Step(.5f, 1);
        player.Pause();
        // Two seconds go by during the pause without an end being reported, so paused time does
        // not count as playing time.
        Step(.5f, 4);
        Assert.Empty(_calls);
        player.UnPause();
        Step(.5f, 3);
        Assert.Equal(["ended"], _calls);

        // A looping sound has no end to report, and Stop drops its callback without calling it.
        player.Play(true, 1, () => _calls.Add("never"));
        Step(.5f, 4);
        player.Stop();
        Step(.5f, 1);
        player.Play(false, 1, destroyWhenFinished: true);
        Step(.5f, 4);
        Assert.Equal(["ended"], _calls);
        // The field still holds a reference, so this relies on the equality operator of
        // SceneObject, which treats a destroyed object as null. Assert.Null would look at the
        // reference itself and fail.
        Assert.True(_object == null);
    }

    [Fact]
    public void A_trail_stands_still_and_is_cleared()
    {
        var trail = _object.AddComponent<Trail>();
        trail.Lifetime = 2;
        var control = _object.AddComponent<TrailRendererEx>();
        Step(.5f, 1);
        control.Pause();
        Assert.Equal(float.PositiveInfinity, trail.Lifetime);
        Step(.5f, 6);
        control.UnPause();
        // The lifetime of 2 is extended by the 3 seconds of the pause, so that what was drawn
        // before it does not expire at once.
        Assert.Equal(5, trail.Lifetime, .001);
        // After 2.5 seconds, longer than the trail's own lifetime, the extension is taken back.
        Step(.5f, 5);
        Assert.Equal(2, trail.Lifetime, .001);
        // Clearing sets the lifetime to zero until the next frame, which restores the value it
        // had.
        control.Clear();
        Assert.Equal(0, trail.Lifetime);
        Step(.5f, 1);
        Assert.Equal(2, trail.Lifetime, .001);
    }

    private sealed class Manager : MonoSingleton<Manager>;

    [Fact]
    public void There_is_one_component_of_a_singleton()
    {
        // Nothing has added a Manager yet, so the first access makes one, on an object named after
        // the type.
        var manager = Manager.Instance;
        Assert.Equal("Manager", manager.Name);
        // The second component is gone again directly after being added, without a frame in
        // between.
        _object.AddComponent<Manager>();
        Assert.Null(_object.GetComponent<Manager>());
        Assert.Same(manager, Manager.Instance);
        manager.Object.Destroy();
        Assert.NotSame(manager, Manager.Instance);
    }

    private sealed class Settings : GameObjectSnapshotSettings
    {
        /// <summary>
        /// Unusable entries stand before usable ones, to show that they are passed over and do not
        /// end the recording.
        /// </summary>
        public override IReadOnlyList<Type?>? SnapshotTypes =>
            [null, typeof(string), typeof(GameObjectSnapshot), typeof(TransformSnapshot), typeof(RendererEnableStateSnapshot)];
    }

    [Fact]
    public void A_snapshot_brings_back_what_was()
    {
        _loop.ExpectErrors();
        var child = new SceneObject("Child", _object.Transform) { Active = false };
        child.Transform.LocalPosition = new(1, 2, 3);
        var snapshot = _object.AddComponent<GameObjectSnapshotRecursiveBehaviour>();
        snapshot.SnapshotSettings = new Settings();
        snapshot.Take();
        // Taking covers the object and its child, so a message can come more than once; Distinct
        // leaves one of each. The null entry causes no message.
        Assert.Equal(
            ["Snapshot type must be inherit from GameObjectSnapshot: String", "Add snapshot component failed, type: GameObjectSnapshot"],
            _loop.Errors.Distinct()
        );
        // The child has no renderer, so no snapshot of a renderer's state stays on it.
        Assert.Null(child.GetComponent<RendererEnableStateSnapshot>());

        child.Active = true;
        child.Transform.LocalPosition = default;
        snapshot.Restore();
        Assert.Equal((false, new Vector3(1, 2, 3)), (child.Active, child.Transform.LocalPosition));
    }

    [Fact]
    public void What_nobody_sees_is_switched_off()
    {
        new SceneObject("Camera").AddComponent<Camera>().Size = 5;
        var sprite = new SceneObject("Picture", _object.Transform).AddComponent<SpriteRenderer>();
        _object.Transform.Position = new(100, 0, 0);
        var culling = _object.AddComponent<ParticleCulling>();
        culling.onCullingStateChanged += culled => _calls.Add($"culled {culled}");
        Step(.1f, 1);
        Assert.False(sprite.Enabled);
        // With a camera of size 5 the switch happens between 5.9 and 6.1, about one unit beyond
        // that size.
        _object.Transform.Position = new(0, 5.9f, 0);
        Step(.1f, 1);
        Assert.True(sprite.Enabled);
        _object.Transform.Position = new(0, 6.1f, 0);
        Step(.1f, 2);
        Assert.False(sprite.Enabled);
        // The object was out of view from the first frame, but that is not reported: only the
        // later changes are.
        Assert.Equal(["culled False", "culled True"], _calls);
    }

    [Fact]
    public void A_serializable_dictionary_is_rebuilt_from_its_lists()
    {
        var saved = new SerializableDictionary<string, int> { ["a"] = 1, ["b"] = 2 };
        saved.OnBeforeSerialize();
        // The surplus key has no value to go with it and must be ignored. The stale entry must
        // vanish, because rebuilding replaces the content instead of adding to it.
        var loaded = new SerializableDictionary<string, int>
        {
            SerializedKeys = [.. saved.SerializedKeys, "surplus"],
            SerializedValues = saved.SerializedValues,
        };
        loaded["stale"] = 9;
        loaded.OnAfterDeserialize();
        Assert.Equal(saved, loaded);
    }
}
