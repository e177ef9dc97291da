using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Views;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using Platform;

namespace Tests.Game.Home;

public sealed class LevelUpTests
{
    private sealed record Rise(int OldLevel, int Level) : IUniversalTrigger
    {
        public string Dump() => ToString();

        public UniversalTriggerResult GetResult() => new UTRSceneLevelUp(OldLevel, Level);

        public UniversalTriggerArgs? GetArgs() => null;

        public void Dispose() { }

        public T? GetResult<T>()
            where T : UniversalTriggerResult => new UTRSceneLevelUp(OldLevel, Level) as T;

        public T? GetArgs<T>()
            where T : UniversalTriggerArgs => null;
    }

    [Fact]
    public void Two_levels_at_once_pay_for_both_and_the_counters_follow()
    {
        const string Counters = "PanelBG/PanelTop/Resources",
            Energy = Counters + "Power/Progress/Number";
        using var game = new WholeGame(new() { Level = 1 });
        game.Given.Has(ResourceType.Power, 50);
        game.Seconds(1);
        var events = new EventRecorder();
        game.Island.AddSceneResources(ResourceType.Exp, 120, 0, null, sendEvent: true);
        game.Seconds(1);
        var dialog = Assert.Single(events.Of<View>(EventIdDef.UICreatePanel).OfType<LevelUpDialog>());
        Assert.Equal(
            ("3", "66", "70", "4"),
            (
                dialog.TextLevel.Value,
                game.TextOf("RewardEnergy/TextNum"),
                game.TextOf("RewardCoin/TextNum"),
                game.TextOf("RewardDiamond/TextNum")
            )
        );
        Assert.Equal((270, "200"), (game.Player.Gold, game.TextOf(Counters + "Gold/Progress/Number")));

        var collect = dialog.Object.Find("ButtonClose")!;
        events.Clear();
        game.Tap(collect); // too early: the dialog ignores taps at first
        game.Seconds(1.1);
        Assert.Empty(events.Of<object>(EventIdDef.UIPlayEffect));
        Assert.Equal("50/100", game.TextOf(Energy)); // though it no longer waits for the next point
        game.DoubleTap(game.PointOf(collect));
        Assert.Equal(
            [(ResourceType.Power, 6), (ResourceType.Gold, 6), (ResourceType.Diamond, 4)],
            events
                .Of<UIPlayEffectEventContext>(EventIdDef.UIPlayEffect)
                .SelectMany(e => e.ResourcesContexts)
                .Select(r => (r.ResourceType, r.ResourcesCount))
        );
        game.Seconds(2);
        Assert.True(dialog == null);
        Assert.Equal(
            ("<color=#8EEC38>116</color>/108", "270", "24"),
            (game.TextOf(Energy), game.TextOf(Counters + "Gold/Progress/Number"), game.TextOf(Counters + "Diamond/Progress/Number"))
        );
    }

    [Fact]
    public void A_video_that_is_offered_pays_though_the_next_level_has_none()
    {
        int last = 12;
        using var game = new WholeGame(new() { Level = last - 1 });
        Assert.Equal(last, FunctionUtils.GetIntValue(FunctionIdDef.DoubleLevelUpRewardLevel));
        game.Given.Exp(LevelUtils.GetExpMax(1, last - 1));
        game.Until(() => game.CanTap("LevelUpDialog/ButtonAd"));
        game.Given.Exp(LevelUtils.GetExpMax(1, last)); // as when a building is finished
        game.Seconds(2);
        int gold = game.Player.Gold;
        game.Tap("LevelUpDialog/ButtonAd");
        game.Until(() => game.Player.Gold > gold);
    }

    [Fact]
    public void A_video_doubles_all_levels_of_one_rise()
    {
        using var game = new WholeGame(new() { Level = 1 });
        game.Given.Exp(120);
        Assert.Equal((3, 270), (game.Island.CurrentLevel, game.Player.Gold));
        game.Seconds(3); // at first the window ignores taps
        game.Choice.Video = VideoChoice.Skip;
        game.Tap("LevelUpDialog/ButtonAd");
        game.Seconds(1);
        Assert.Equal(270, game.Player.Gold);
        game.Choice.Video = VideoChoice.Watch;
        game.Tap("LevelUpDialog/ButtonAd");
        game.Until(() => game.Player.Gold > 270);
        Assert.Equal((340, 28), (game.Player.Gold, game.Player.Diamond));
    }

    [Theory]
    [InlineData(typeof(LevelUpDialog), 30)]
    [InlineData(typeof(MysteryLevelUpDialog), 40)]
    public void Presents_reach_the_counters_also_when_the_window_goes_first(Type type, int gold)
    {
        using var game = new WholeGame();
        var events = new EventRecorder();
        var dialog = game.Await(View.CreateTopView(type, default, new Rise(1, 2)))!;
        events.Clear();
        dialog.Recycle();
        var gains = events.Of<ResourceAddedEventContext>(EventIdDef.ResourcesAddRefresh).ToList();
        Assert.NotEmpty(gains);
        Assert.Equal(gold, gains.Find(gain => gain.ResourceType == ResourceType.Gold)?.DeltaValue ?? 0);
        Assert.Equal(gains.Count, gains.DistinctBy(gain => gain.ResourceType).Count());
    }

    [Theory]
    [InlineData(typeof(LevelUpDialog))]
    [InlineData(typeof(MysteryLevelUpDialog))]
    public void Without_a_rise_there_is_nothing_to_show(Type type)
    {
        using var game = new WholeGame();
        var events = new EventRecorder();
        Assert.Null(game.Await(View.CreateTopView(type, default, new Rise(2, 2))));
        Assert.Empty(events.Of<object>(EventIdDef.ResourcesAddRefresh));
    }
}
