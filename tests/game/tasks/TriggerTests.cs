using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Modules;
using Tests.Game.Board;

namespace Tests.Game.Tasks;

public sealed class TriggerTests : IDisposable
{
    private readonly TestBoard _board = new TestBoard().Clear();
    private readonly List<string> _calls = [];

    private static UniversalTriggerModule Triggers => HotfixApp.GetModule<UniversalTriggerModule>();

    public void Dispose() => _board.Dispose();

    /// <summary>An event that every trigger here waits for.</summary>
    private void Fire(int areaId = 7) => Tell(EventIdDef.SceneRemoveFog, areaId);

    private void Tell(EventIdDef eventId, object context)
    {
        _board.Loop.Step(); // start the queue inside the loop, or the test would wait for it to end
        GameEvents.Dispatch(eventId, context);
    }

    private IUniversalTrigger Add(UniversalTriggerHandler handler) =>
        Triggers.AddTrigger(TriggerTypeDef.MoveAndActiveArea, UniversalTriggerArgs.Empty, handler);

    private UTHFunctor AtOnce(string name, TriggerPriorityDef priority = TriggerPriorityDef.Normal) =>
        new(trigger => _calls.Add($"{name} {trigger.GetResult<UTRMoveAndActiveArea>()!.AreaId}"), priority);

    private UTHFunctorAsync Later(string name, TriggerPriorityDef priority, Task? work = null) =>
        new(
            async (trigger, token) =>
            {
                _calls.Add($"{name} {trigger.GetResult<UTRMoveAndActiveArea>()!.AreaId}");
                await (work ?? Task.CompletedTask).WaitAsync(token);
                _calls.Add($"{name} done");
            },
            priority
        );

    [Fact]
    public void Handlers_run_by_priority_at_once_or_one_by_one_after_the_frame()
    {
        var window = new TaskCompletionSource();
        Add(Later("gift", TriggerPriorityDef.ShowGift));
        Add(Later("guide", TriggerPriorityDef.Guide, window.Task));
        Add(AtOnce("normal"));
        Add(AtOnce("high", TriggerPriorityDef.High));
        Fire(7);
        Assert.Equal(["high 7", "normal 7"], _calls);
        _calls.Clear();
        _board.Loop.Step();
        Assert.Equal(["guide 7"], _calls);

        // A trigger that fires meanwhile is queued behind the waiting ones, whatever its priority.
        Fire(8);
        _board.Loop.Step();
        window.SetResult();
        for (int i = 0; i < 3; i++)
            _board.Loop.Step();
        Assert.Equal(
            ["guide 7", "high 8", "normal 8", "guide done", "gift 7", "gift done", "guide 8", "guide done", "gift 8", "gift done"],
            _calls
        );
    }

    [Fact]
    public void A_failure_or_a_closed_window_does_not_stop_the_next()
    {
        Add(new UTHFunctor(_ => throw new InvalidOperationException("test"), TriggerPriorityDef.High));
        Add(AtOnce("next"));
        Add(Later("cancelled", TriggerPriorityDef.High, Task.FromCanceled(new(canceled: true))));
        Add(Later("last", TriggerPriorityDef.Low));
        Fire();
        _board.Loop.Step();
        Assert.Equal(["next 7", "cancelled 7", "last 7", "last done"], _calls);
    }

    [Fact]
    public void A_handler_removes_the_trigger_that_it_was_given()
    {
        var other = Add(AtOnce("other"));
        Add(
            new UTHFunctor(
                trigger =>
                {
                    _calls.Add("once");
                    Assert.True(Triggers.RemoveTrigger(trigger));
                    Assert.False(Triggers.RemoveTrigger(trigger));
                },
                TriggerPriorityDef.High
            )
        );
        Fire(1);
        Fire(2);
        Assert.True(Triggers.RemoveTrigger(other));
        Fire(3);
        Assert.Equal(["once", "other 1", "other 2"], _calls);
    }

    [Fact]
    public void Leaving_the_island_drops_what_waits_but_not_what_has_just_fired()
    {
        Add(Later("first", TriggerPriorityDef.High, new TaskCompletionSource().Task));
        Add(Later("second", TriggerPriorityDef.Low));
        Fire(1);
        _board.Loop.Step();
        Assert.Equal((1, 1), (Triggers.GetRunningTriggers().Count, Triggers.GetWaitingTriggers().Count));
        Fire(2);
        Triggers.CancelTriggeredHandlers();
        Assert.Equal((0, 0), (Triggers.GetRunningTriggers().Count, Triggers.GetWaitingTriggers().Count));
        for (int i = 0; i < 3; i++)
            _board.Loop.Step();
        Assert.Equal(["first 1", "first 2"], _calls);
    }

    [Fact]
    public void All_kinds_but_the_start_itself_can_be_waited_for()
    {
        foreach (var type in Enum.GetValues<TriggerTypeDef>())
        {
            string? error = Record.Exception(() => Triggers.AddTrigger(type, UniversalTriggerArgs.Empty, _ => { }))?.Message;
            if (type == TriggerTypeDef.Register)
                Assert.Equal("Unhandled trigger type: Register", error);
            else
                Assert.DoesNotContain("Unhandled", error ?? "");
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void Levels_that_are_skipped_count(int wanted, bool passes)
    {
        Triggers.AddTrigger(TriggerTypeDef.SceneLevelUp, new UTASceneLevelUp(SceneDef.MainSceneId, wanted), _ => _calls.Add("up"));
        Tell(EventIdDef.SceneLevelChange, (SceneDef.MysterySceneId, 9, 1));
        Tell(EventIdDef.SceneLevelChange, (SceneDef.MainSceneId, 5, 3));
        Assert.Equal(passes ? 1 : 0, _calls.Count);
    }

    [Theory]
    [InlineData(2, "merge 1")]
    [InlineData(3, "merge 1")]
    [InlineData(4, "merge 2", "merge of five 2")]
    public void Merges_tell_of_new_goods_only(int others, params string[] told)
    {
        Triggers.AddTrigger(
            TriggerTypeDef.Merge5Goods,
            new UTAMerge5Goods(0),
            trigger => _calls.Add($"merge of five {trigger.GetResult<UTRMerge5Goods>()!.Count}")
        );
        Triggers.AddTrigger(TriggerTypeDef.MergeGoods, new UTAMergeGoods(TestBoard.Brick), _ => _calls.Add("wrong"));
        Triggers.AddTrigger(
            TriggerTypeDef.MergeGoods,
            new UTAMergeGoods(TestBoard.BrickStack),
            trigger => _calls.Add($"merge {trigger.GetResult<UTRMergeGoods>()!.Count}")
        );
        for (int i = 0; i < others; i++)
            _board.Put(TestBoard.Brick, -5, -3 + i);
        _board.Drop(_board.Put(TestBoard.Brick, -8, -2), -5, -2);
        Assert.Equal(told, _calls);
    }

    [Fact]
    public void A_festival_is_waited_for_by_its_id_or_its_type()
    {
        (UTAOpenActivity Args, bool Matches)[] cases =
        [
            (new(), true),
            (new(7), true),
            (new(8), false),
            (new(ActivityType.Hew), true),
            (new(ActivityType.Build), false),
            (new((int)ActivityType.Hew, ignoreActType: false), true),
            (new(999, ignoreActType: false), false),
            (new(999, ignoreActType: true), true),
        ];
        Assert.Equal(cases.Select(one => one.Matches), cases.Select(one => one.Args.Matches(7, ActivityType.Hew)));
    }

    [Fact]
    public void Resources_are_told_apart()
    {
        Triggers.AddTrigger(TriggerTypeDef.ResourceLessThan, new UTAResourceLessThan(ResourceType.Power, 100), _ => _calls.Add("low"));
        foreach (
            var (type, left) in (List<(ResourceType, int)>)[(ResourceType.Power, 100), (ResourceType.Gold, 5), (ResourceType.Power, 99)]
        )
            Tell(EventIdDef.ResourcesSubRefresh, new ResourceConsumedEventContext(type, left, 1));
        Assert.Equal(["low"], _calls);
    }

    [Fact]
    public void The_log_describes_the_trigger_that_runs()
    {
        Triggers.AddTrigger(new(TriggerTypeDef.GetMainTask, new UTAGetMainTask(0), new UTHFunctor(null, TriggerPriorityDef.Guide)));
        using var log = new Tests.Framework.LogRecorder(Ostrel.Core.Loggers.LogLevelDef.Info);
        Tell(EventIdDef.GetNewMainTask, new List<int> { 4, 5 });
        Assert.Contains(
            log.Lines,
            line => line.Contains("Trigger processing: [Type: UTGetMainTask, Priority: Guide, Args: { TaskId: 0 }, Result: TaskId: 4, 5,")
        );
    }
}
