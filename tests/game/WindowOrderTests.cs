using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Tests.Game.Activities;
using Tests.Game.Guide;
using Tests.Game.Orders;
using XlsxConvert.Auto.PayConf;

namespace Tests.Game;

/// <summary>What opens by itself takes turns with the other features, and with the windows that the player opens.</summary>
public sealed class WindowOrderTests
{
    private const int TaskWithStory = 10010;

    private static readonly Dictionary<string, Action<WholeGame>> _causes = new()
    {
        ["AreaActivePanel"] = game =>
        {
            game.Given.Has(ResourceType.Key, 1);
            game.PanTo("KeyPopup");
            game.Tap("KeyPopup/ButtonSend");
        },
        ["PlotPanel"] = _ => GameEvents.Dispatch(EventIdDef.GetNewMainTask, new List<int> { TaskWithStory }),
        ["GuideMergeTalkPanel"] = game => game.Module<GuideModule>().InstantlySaveGroup(3),
        ["TimeLimitGiftWindow"] = game =>
        {
            game.Module<TimeLimitGiftModule>().ChangeGiftState(TimeLimitGiftTrigger.LevelTrigger, 7);
            game.Island.SubtractionResources(ResourceType.Power, 1);
        },
    };

    public static TheoryData<string> Windows => [.. _causes.Keys];

    [Theory]
    [MemberData(nameof(Windows))]
    public void It_waits_for_a_window_that_the_player_has_opened_meanwhile(string window)
    {
        using var game = new WholeGame(Pupil.Before(3) with { Gifts = true });
        _causes[window](game);
        var shop = game.Given.View<RechargeShopPanel>();
        game.Seconds(8, step: .1f);
        Assert.Equal(["RechargeShopPanel"], game.Windows.Except(["RawMaterialFlyItem"]));

        shop.Recycle();
        game.Until(() => game.Windows.Contains(window));
    }

    [Fact]
    public void The_pack_of_the_day_and_an_unfinished_lesson_come_one_after_the_other()
    {
        var options = Pupil.Before(3) with { Gifts = true };
        using var game = new WholeGame(options.WithRows<PayConf_Gift_Record>(_ => true, row => row.PopUp = 1));
        foreach (int level in new[] { 7, 10 })
            game.Module<TimeLimitGiftModule>().ChangeGiftState(TimeLimitGiftTrigger.LevelTrigger, level);
        game.Restart(saved: state => state.CurGuideIds.Add(3));

        var seen = new List<string>();
        while (game.Try(() => game.Windows.Count > 0, 3))
        {
            game.Seconds(1);
            seen.Add(Assert.Single(game.Windows));
            if (game.ShownStep() is { } step)
                game.Do(step);
            else
                game.DismissWindow();
        }
        Assert.Equal(["TimeLimitGiftWindow", "TimeLimitGiftWindow", "GuideMergeTalkPanel", "GuideAwakeTalkPanel"], seen);
    }

    /// <summary>The levels at which festivals, funds and packs open are spread, so that no new level ends in a row of offers.</summary>
    [Fact]
    public void A_level_brings_few_windows_and_one_offer()
    {
        using var game = new WholeGame(
            new()
            {
                Level = 3,
                Tasks = true,
                Festivals = true,
                Gifts = true,
            }
        );
        game.BringHome(GoodsIds.Tansy, Given.Row[2]);
        while (game.Island.CurrentLevel < 20)
        {
            game.LevelUp();
            var row = new List<string>();
            while (game.Try(() => game.Windows.Count > 0, 3))
            {
                game.Seconds(1);
                row.AddRange(game.Windows);
                game.DismissWindow();
                game.Seconds(.5);
            }
            bool isCalm = row.Count <= 4 && row.Count(window => window is "ActivityGrowFundPanel" or "TimeLimitGiftWindow") <= 1;
            Assert.True(isCalm, $"level {game.Island.CurrentLevel}: {string.Join(", ", row)}");
        }
    }
}
