/*
 * Checks the life of scene objects and their components: the order of callbacks, what destruction
 * means for those who still hold a reference, lookup by path, and moves between parents and
 * scenes. The nested components either record what the loop calls on them or disturb it by
 * throwing, destroying or creating during Update. Creation and destruction act at once, while
 * Start and Update need a step of the TestLoop, so the tests step between changes and compare the
 * records.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Objects;

public sealed class LifeCycleTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of this class for each test, so every test gets its
    /// own loop and disposes it afterwards.
    /// </summary>
    private readonly TestLoop _game = new();

    public void Dispose() => _game.Dispose();

    private sealed class Recorder : Component, IStarted, IUpdated
    {
        public readonly List<string> Calls = [];

        protected override void OnAwake() => Calls.Add("awake");

        protected override void OnEnabled() => Calls.Add("enabled");

        public void Start() => Calls.Add("start");

        public void Update() => Calls.Add("update");

        protected override void OnDisabled() => Calls.Add("disabled");

        /// <summary>
        /// Including the name shows that an object can still be read while its destruction callback
        /// runs.
        /// </summary>
        protected override void OnDestroyed() => Calls.Add("destroyed of " + Name);
    }

    [Fact]
    public void Callbacks_come_in_one_order()
    {
        var recorder = new SceneObject("it").AddComponent<Recorder>();
        _game.Step(2);
        recorder.Object.Destroy();
        _game.Step(1);
        // Start comes in the first stepped frame, just before the first Update. The frame after
        // Destroy adds no further update.
        Assert.Equal(["awake", "enabled", "start", "update", "update", "disabled", "destroyed of it"], recorder.Calls);
    }

    [Fact]
    public void Components_wake_below_an_inactive_parent_and_start_when_shown()
    {
        var parked = new SceneObject("cache") { Active = false };
        var recorder = new SceneObject("it", parked.Transform).AddComponent<Recorder>();
        // Waking does not depend on being active, but enabling does, so "enabled" and "start" are
        // missing until the object leaves the inactive parent.
        Assert.Equal(["awake"], recorder.Calls);
        _game.Step(1);
        recorder.Transform.SetParent(null);
        _game.Step(1);
        recorder.Transform.SetParent(parked.Transform);
        _game.Step(1);
        Assert.Equal(["awake", "enabled", "start", "update", "disabled"], recorder.Calls);
    }

    [Fact]
    public void Destroyed_equals_null_at_once_for_all_who_hold_it()
    {
        SceneObject parent = new("parent"),
            child = new("child", parent.Transform);
        var component = child.AddComponent<Recorder>();
        bool cancelled = false,
            goneInside = false;
        // The token's callbacks run inside Destroy, and the object must already compare equal to
        // null there, so that cleanup code sees the same state as later code.
        child.DestroyToken.Register(() => (cancelled, goneInside) = (true, child == null));

        parent.Destroy();

        Assert.True(parent == null && child == null && component == null && cancelled && goneInside);
        // Both equal null, but two different destroyed objects don't equal each other, so this
        // equality is not transitive.
        Assert.False(parent == child);
        // The reference itself remains, so plain data such as the name can still be read.
        Assert.Equal("child", child!.Name);
        Assert.True(child.DestroyToken.IsCancellationRequested);
        child.Active = false; // ignored after Destroy
        child.Destroy();
        // The parent's destruction reached the child's component, and the second Destroy did not
        // run the callback again.
        Assert.Single(component!.Calls, "destroyed of child");
    }

    [Fact]
    public void Paths_find_inactive_children()
    {
        var root = new SceneObject("Panel");
        var tab = new SceneObject("Hidden Tab", new SceneObject("SafeArea", root.Transform).Transform) { Active = false };
        var text = new SceneObject("Text", tab.Transform);
        Assert.Same(text, root.Find("SafeArea/Hidden Tab/Text"));
        Assert.Same(text, SceneObject.FindByPath("Panel/SafeArea/Hidden Tab/Text"));
        // A path segment must match the whole name: "Tab" does not find "Hidden Tab".
        Assert.Null(root.Find("SafeArea/Tab/Text"));
        // The text was not switched off itself, but an inactive parent is enough to hide it from
        // FindActive.
        Assert.Null(SceneObject.FindActive("Text"));
        Assert.Equal("Panel/SafeArea/Hidden Tab/Text", text.Path);
    }

    private sealed class Fragile : Component, IUpdated
    {
        public void Update() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_fault_stays_where_it_happens()
    {
        new SceneObject("bad").AddComponent<Fragile>();
        var healthy = new SceneObject("good").AddComponent<Recorder>();
        _game.ExpectErrors();
        _game.Step(2);
        // One error for each of the two frames: a component that throws stays in the loop and is
        // called again in the next frame.
        Assert.Equal(2, _game.Errors.Count);
        Assert.Equal(2, healthy.Calls.Count(call => call == "update"));
    }

    private sealed class Neighbour : Component, IUpdated
    {
        public Component? Victim;
        public int Updates;

        public void Update()
        {
            Updates++;
            // The null-conditional operator tests the bare reference, not the overloaded equality,
            // so a victim that is already destroyed would still get the call. Repeating Destroy
            // has no effect.
            Victim?.Object.Destroy();
            // Creating the object during the loop's pass tests that new components wait. If they
            // were updated in the same frame, each would create another and the pass would not
            // end.
            if (Updates == 1)
                new SceneObject("late").AddComponent<Neighbour>();
        }
    }

    [Fact]
    public void Who_is_destroyed_during_the_frame_is_skipped_and_who_is_made_waits()
    {
        var first = new SceneObject("first").AddComponent<Neighbour>();
        var second = new SceneObject("second").AddComponent<Neighbour>();
        first.Victim = second;
        _game.Step(1);
        // The first component destroyed this one earlier in the same frame, before its turn came.
        Assert.Equal(0, second.Updates);
        Assert.Equal(0, SceneObject.FindActive("late")!.GetComponent<Neighbour>()!.Updates);
    }

    [Fact]
    public void A_move_to_another_parent_keeps_the_place_in_the_world_if_asked()
    {
        var parent = new SceneObject("parent");
        parent.Transform.LocalPosition = new(3, 1, 0);
        parent.Transform.LocalScale = new(2, 2, 0);
        parent.Transform.LocalRotation = 90;
        var child = new SceneObject("child");
        child.Transform.Position = new(5, 5, 0);

        child.Transform.SetParent(parent.Transform);
        Assert.True(Vector3.Distance(new(5, 5, 0), child.Transform.Position) < 1e-4f);
        // The parent has a scale of 2 and a rotation of 90, so keeping a world scale of 1 and a
        // rotation of 0 means a local scale of 0.5 and a local rotation of -90.
        Assert.Equal(1, child.Transform.WorldScale.X, 4);
        Assert.Equal(0, child.Transform.Rotation, 3);

        // A z scale of 0 must not break the conversions.
        var point = parent.Transform.ToLocal(parent.Transform.ToWorld(new(1, 2, 0)));
        Assert.True(Vector3.Distance(new(1, 2, 0), point) < 1e-4f);
    }

    [Fact]
    public void What_survives_stays_when_its_scene_goes()
    {
        var scene = _game.Loop.Scenes.Add("Game");
        SceneObject lasting = new("lasting") { SurvivesSceneChanges = true },
            passing = new("passing");
        scene.Add(lasting);
        scene.Add(passing);
        // Unloading destroys the objects of the scene except those marked to survive, which move
        // to the active scene and so still have a valid one.
        _game.Loop.Scenes.Unload(scene);
        Assert.True(lasting != null && passing == null);
        Assert.Same(_game.Loop.Scenes.Active, lasting!.Scene);
    }
}
