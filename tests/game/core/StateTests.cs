/*
 * Tests the state manager's queue of changes, the state machine beneath it, and the preloading of
 * a state's assets. The nested State records each hook in the test's _calls list and then waits a
 * frame, so a test steps the loop a known number of times and compares the list. LoadingState
 * replaces the hooks with a list of paths and exposes the base class's preload, which is timed
 * with the same loop.
 */
using GameEngine;
using Hotfix.Engine.Resource;
using Hotfix.Engine.State;
using Hotfix.Game.Resource.Calculators;
using Ostrel.Core.Loggers;
using Tests.Framework;

namespace Tests.Game.Core;

public sealed class StateTests : IDisposable
{
    private readonly TestGame _game = new(new TestContent().Sound("Assets/Bundles/a.ogg", 1));
    private readonly List<string> _calls = [];
    private readonly GameStateManager _manager = new();

    public StateTests()
    {
        _manager.AddState(new State(this, GameStateName.LoginState));
        _manager.AddState(new State(this, GameStateName.HomeState));
        _manager.AddState(new State(this, GameStateName.SceneState));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Each hook takes one frame. The context "fail" makes it throw.</summary>
    private sealed class State(StateTests test, GameStateName name) : SimpleState
    {
        public override GameStateName GetName() => name;

        public override Task BeforeEnter(object? context) => Do("before enter", context);

        public override Task Enter(object? context) => Do("enter", context);

        public override Task AfterEnter(object? context) => Do("after enter", context);

        public override Task BeforeLeave(object? context) => Do("before leave", context);

        public override Task Leave(object? context) => Do("leave", context);

        public override Task AfterLeave(object? context) => Do("after leave", context);

        private async Task Do(string step, object? context)
        {
            // Recorded before the wait, so the list shows the order in which hooks begin. TrimEnd
            // removes the space that a null context leaves.
            test._calls.Add($"{name} {step} {context}".TrimEnd());
            await Wait.NextFrame();
            if (context is "fail")
                throw new InvalidOperationException("no way in");
        }
    }

    [Fact]
    public void Changes_wait_for_their_turn()
    {
        _manager.ChangeState(GameStateName.LoginState);
        _manager.ChangeState(GameStateName.SceneState, 1);
        _manager.ChangeState(GameStateName.SceneState, 2);
        // Entering takes three hooks of a frame each, so after two frames LoginState is not yet
        // current.
        _game.Loop.Step(2);
        Assert.Null(_manager.GetCurrentState());
        _game.Loop.Step(20);
        Assert.Equal(GameStateName.SceneState, _manager.GetCurrentState()!.GetName());
        // The second request for SceneState is not merged with the first: the state is left and
        // entered again with context 2. The leave hooks receive no context.
        Assert.Equal(
            [
                "LoginState before enter",
                "LoginState enter",
                "LoginState after enter",
                "LoginState before leave",
                "LoginState leave",
                "LoginState after leave",
                "SceneState before enter 1",
                "SceneState enter 1",
                "SceneState after enter 1",
                "SceneState before leave",
                "SceneState leave",
                "SceneState after leave",
                "SceneState before enter 2",
                "SceneState enter 2",
                "SceneState after enter 2",
            ],
            _calls
        );
    }

    [Fact]
    public void A_failed_change_does_not_stop_the_next()
    {
        using var log = new LogRecorder(LogLevelDef.Error);
        _game.Loop.ExpectErrors(); // this content has no template for the dialog that tells the player
        // HomeState throws in its first hook and no state was added under Undefined, which makes
        // the two logged errors. LoginState, queued behind them, is still entered.
        _manager.ChangeState(GameStateName.HomeState, "fail");
        _manager.ChangeState(GameStateName.Undefined);
        _manager.ChangeState(GameStateName.LoginState);
        _game.Loop.Step(10);
        Assert.Equal(GameStateName.LoginState, _manager.GetCurrentState()!.GetName());
        Assert.Equal(2, log.Lines.Count);
        Assert.Contains("The change to HomeState failed: System.InvalidOperationException: no way in", log.Lines[0]);
    }

    private sealed class LoadingState(params string[] paths) : GameStateBase, IPreloadAssetCalculator
    {
        public override GameStateName GetName() => GameStateName.HomeState;

        public Task<PreloadAssets?> Load() => Preload(null, default);

        /// <summary>
        /// Repeated paths are passed on as they are, which leaves it to the preload to count them
        /// once.
        /// </summary>
        public IReadOnlyList<PreloadInfo> CalculatePreloadAssets(object? context) =>
            [.. paths.Select(path => new PreloadInfo(path, typeof(object)))];

        protected override IPreloadAssetCalculator GetPreloadAssetCalculator() => this;
    }

    [Fact]
    public async Task Preloading_takes_its_time_and_names_what_is_missing()
    {
        _game.Loop.ExpectErrors();
        var state = new LoadingState("Assets/Bundles/a.ogg", "x", "y", "x");
        var loading = state.Load();
        // A second load while the first is running gives null at once and does not disturb the
        // first.
        Assert.Null(await state.Load());
        // A preload has a minimum duration: it is still running after 0.28 seconds and done after
        // 0.33, however quickly the assets were found or missed.
        _game.Loop.Seconds(.28);
        Assert.False(loading.IsCompleted);
        _game.Loop.Seconds(.05);
        Assert.True(loading.IsCompleted);
        var loaded = (await loading)!;
        // x is listed twice but counted once, so the total is 3. Failed assets count as complete
        // too, and Error joins the missing paths, each named once.
        Assert.Equal((3, 3, "Preload failed: xy"), (loaded.TotalCount, loaded.CompleteCount, loaded.Error));
        loaded.ReleaseAllAssets();

        // An empty list takes the minimum time as well, and success leaves Error empty, not null.
        loading = new LoadingState().Load();
        Assert.False(loading.IsCompleted);
        _game.Loop.Seconds(.32);
        Assert.True(loading.IsCompleted);
        Assert.Equal("", (await loading)!.Error);
    }

    [Fact]
    public void The_home_island_preloads_its_27_assets()
    {
        var assets = new HomeAssetsCalculator().CalculatePreloadAssets(null);
        Assert.Equal(27, assets.DistinctBy(asset => asset.AssetPath).Count());
        // The entries at 0, 10 and 26 pin the order of the list as well as its size.
        Assert.Equal("Assets/Bundles/Objects/Goods/Prefabs/Goods.prefab", assets[0].AssetPath);
        Assert.Equal("Assets/Bundles/UI/UIView/Plot/Prefabs/PlotCharacters/PlotNPC_8.prefab", assets[10].AssetPath);
        Assert.Equal("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/TabButtonItem.prefab", assets[26].AssetPath);
    }

    [Fact]
    public void Leaving_or_removing_another_state_keeps_the_current_one()
    {
        var machine = new SimpleStateMachine();
        machine.AddState(new State(this, GameStateName.LoginState));
        machine.AddState(new State(this, GameStateName.HomeState));
        // Leaving or entering takes three frames, so four steps finish one piece of work. Each
        // must end before the next starts, or the recorded calls would mix.
        void Run(Task work)
        {
            _game.Loop.Step(4);
            Assert.True(work.IsCompletedSuccessfully);
        }
        Run(machine.EnterState(GameStateName.HomeState, null));
        _calls.Clear();
        Run(machine.LeaveState(GameStateName.LoginState));
        Run(machine.RemoveStateByName(GameStateName.LoginState));
        // The leave hooks run although LoginState is not current. Removing it afterwards adds no
        // calls, so the list still has three.
        Assert.Equal(["LoginState before leave", "LoginState leave", "LoginState after leave"], _calls);
        Assert.Same(machine.GetCurrentState(), Assert.Single(machine.GetAllStates()));
        Run(machine.RemoveStateByName(GameStateName.HomeState));
        // Removing the current state leaves it first: three more calls make 6, and no state is
        // current.
        Assert.Equal((null, 6), (machine.GetCurrentState(), _calls.Count));
    }
}
