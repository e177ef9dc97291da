/*
 * Tests how modules are created, activated, bound to events and votes, and torn down, mostly with
 * the nested First and Second in place of real modules. The manager makes modules from their
 * types, so they cannot be handed the running test; they report through static fields, which the
 * constructor resets for each test. Some tests drive a ModuleManager, others call a module's own
 * Create, Activate, Deactivate and Destroy in that order, and the TestGame loop supplies frames,
 * time and the list of errors.
 */
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Module;
using Ostrel.Core.Events;
using Ostrel.Core.Loggers;
using Tests.Framework;

namespace Tests.Game.Core;

public sealed class ModuleTests : IDisposable
{
    private static readonly List<string> _calls = [];
    private static ModuleManager _manager = null!;
    private static bool _failsAtTheEnd;

    private readonly TestGame _game = new();

    public ModuleTests()
    {
        _calls.Clear();
        _failsAtTheEnd = false;
        // No module is created yet: First.OnCreate reads _manager, which is assigned only once
        // this constructor has returned. Activate creates them.
        _manager = new([typeof(First), typeof(Second)]);
    }

    public void Dispose() => _game.Dispose();

    private class First : ModuleBase
    {
        public bool Answer { get; set; } = true;

        public int Delay(float seconds, Action action) => DelayCall(seconds, action);

        public void Loop(float seconds, Action action) => LoopCall(seconds, action);

        protected override void OnCreate()
        {
            base.OnCreate();
            _calls.Add($"First created, Second {(_manager.GetModule(typeof(Second)) == null ? "absent" : "there")}");
        }

        protected override void OnActivate() =>
            _calls.Add($"First activated, Second {(_manager.GetModule(typeof(Second)) == null ? "absent" : "there")}");

        protected override void OnDeactivate()
        {
            _calls.Add("First deactivated");
            if (_failsAtTheEnd)
                throw new InvalidOperationException("First fails");
        }

        [Event(EventIdDef.BuyLand)]
        [Event(SysEventIdDef.GameFocusChange)]
        public void OnEvent(IEvent e) => _calls.Add($"First hears {e.GetEventID()} {e.GetContext()}");

        /// <summary>
        /// The class already handles BuyLand in OnEvent, so binding refuses this method with an
        /// error and its body must not run.
        /// </summary>
        [Event(EventIdDef.BuyLand)]
        public void OnSameEvent(IEvent e) => _calls.Add("never");

        /// <summary>
        /// Refused when bound, because the parameter is not an IEvent.
        /// </summary>
        [Event(EventIdDef.FogUpdate)]
        public void OnWrongEvent(string text) => _calls.Add("never");

        [Event(EventIdDef.EnterGame)]
        public async Task OnEnterGame(IEvent e)
        {
            // Waiting a frame makes the failure come after Dispatch has returned, so the caller
            // cannot catch it.
            await Wait.NextFrame();
            throw new InvalidOperationException("after a while");
        }

        [Vote(SysEventIdDef.GameWantsToQuit)]
        public bool OnVote(IVote vote) => Answer;
    }

    /// <summary>
    /// Inherits OnCreate, so its creation is recorded under First's name.
    /// </summary>
    private sealed class Second : First
    {
        protected override void OnActivate() => _calls.Add("Second activated");

        protected override void OnDeactivate() => _calls.Add("Second deactivated");
    }

    [Fact]
    public void All_sixty_start_and_end_with_the_game()
    {
        Assert.Equal(60, ModuleDef.AllModules.Distinct().Count());
        foreach (var type in ModuleDef.AllModules)
            Assert.IsType(type, HotfixApp.Instance().GetModuleManager().GetModule(type));
    }

    [Fact]
    public void Modules_live_in_the_order_of_their_list()
    {
        _manager.Activate();
        _manager.Deactivate();
        // Both modules are created before the first is activated, and they end in the order in
        // which they started. The second line is written by Second itself and still says absent,
        // since a module can be looked up only after its OnCreate.
        Assert.Equal(
            [
                "First created, Second absent",
                "First created, Second absent",
                "First activated, Second there",
                "Second activated",
                "First deactivated",
                "Second deactivated",
            ],
            _calls
        );
        using var log = new LogRecorder(LogLevelDef.Warning);
        // Deactivate also removes the modules, so the look-up gives null and a warning.
        Assert.Null(_manager.GetModule<First>());
        Assert.Equal([$"Warning Game: Cannot find module type {typeof(First)}"], log.Lines);
    }

    [Fact]
    public void One_that_fails_at_the_end_does_not_stop_the_others()
    {
        _game.Loop.ExpectErrors();
        _failsAtTheEnd = true;
        _manager.Activate();
        _manager.Deactivate();
        Assert.Equal("Second deactivated", _calls[^1]);
        Assert.Contains("First fails", Assert.Single(_game.Loop.Errors));
    }

    [Fact]
    public void Marked_methods_hear_their_events_until_the_module_is_destroyed()
    {
        var module = new First();
        using (var log = new LogRecorder(LogLevelDef.Error))
        {
            module.Create();
            Assert.Equal(2, log.Lines.Count);
            Assert.Contains("There is a duplicate eventId:1035 method:OnSameEvent", log.Lines[0]);
            Assert.Contains("OnWrongEvent is marked as a handler", log.Lines[1]);
        }
        // A base class's handlers are not bound for its subclasses.
        var second = new Second();
        second.Create();
        _calls.Clear();

        GameEvents.Dispatch(EventIdDef.BuyLand, 7);
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GameFocusChange);
        // First is heard once per event although Second is alive too. The space after 9 is left by
        // the missing context.
        Assert.Equal(["First hears 1035 7", "First hears 9 "], _calls);
        Assert.True(GameEvents.Dispatcher.DispatchVote((int)SysEventIdDef.GameWantsToQuit));
        module.Answer = false;
        Assert.False(GameEvents.Dispatcher.DispatchVote((int)SysEventIdDef.GameWantsToQuit));

        // An asynchronous handler's failure is logged.
        _game.Loop.ExpectErrors();
        GameEvents.Dispatch(EventIdDef.EnterGame);
        _game.Loop.Step(2);
        Assert.Contains("after a while", Assert.Single(_game.Loop.Errors));

        module.Destroy();
        GameEvents.Dispatch(EventIdDef.BuyLand);
        // Answer is still false, so a true result shows that Destroy unbound the vote handler; a
        // vote that nobody opposes passes.
        Assert.True(GameEvents.Dispatcher.DispatchVote((int)SysEventIdDef.GameWantsToQuit));
        Assert.Equal(2, _calls.Count);
    }

    [Fact]
    public void Timers_and_the_token_end_with_the_activation()
    {
        var module = new First();
        module.Create();
        module.Activate();
        int once = 0,
            often = 0;
        Assert.True(module.Delay(2, () => once++) > 0);
        module.Loop(1, () => often++);
        // The delay fires at 2 seconds and the loop at 1, 2 and 3, which gives 1 and 3.
        _game.Loop.Seconds(3.5);
        Assert.Equal((1, 3), (once, often));

        // Taken before Deactivate, so that its cancellation can be seen; the next activation
        // supplies a fresh token. The new delay and the running loop both stop, so three more
        // seconds change neither count.
        var token = module.GetDestroyToken();
        module.Delay(1, () => once++);
        module.Deactivate();
        _game.Loop.Seconds(3);
        Assert.Equal((1, 3), (once, often));
        Assert.True(token.IsCancellationRequested);
        module.Activate();
        Assert.False(module.GetDestroyToken().IsCancellationRequested);
        module.Deactivate();
        module.Destroy();
    }
}
