using Game.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;
using static Tests.GoodsIds;

namespace Tests.Game.Board;

/// <summary>Work that is stopped, shortened, yields nothing, or ends while the game is closed.</summary>
public sealed class InterruptedWorkTests : BeachTests
{
    private int FreeWorkers => Beach.Island.GetCurrentSceneFreeWorkerCount();

    [Fact]
    public void A_felling_that_ends_while_the_game_is_closed_counts_once_and_frees_its_worker()
    {
        Beach.Island.AddWorker(0);
        Fell(Beach.Given.Item(BirchTree, Given.Row[1]));
        Beach.Options = Beach.Options with { PressesPlay = false };
        foreach (int rounds in new[] { 1, 0 })
        {
            Beach.Restart(TimeSpan.FromHours(1));
            var events = new EventRecorder();
            Beach.Play();
            Assert.Equal(rounds, events.Of<object>(EventIdDef.GoodsFellingOnceCompleted).Count());
        }
        Beach.Tap("GoodsShowDropPopup/PanelBG");
        Fell(Beach.At(Given.Row[1])!);
        Assert.Equal(1, FreeWorkers);
    }

    [Fact]
    public void A_stopped_site_lets_its_worker_go()
    {
        var site = Beach.Given.Item(FarmhouseSite, Given.Row[1]);
        Assert.True(Beach.Island.UseWorker(site.EntityId));
        Beach.Goods.StartBuild(site);
        Assert.True(Beach.Goods.StopFellingOrBuilding(site));
        Beach.Goods.StartBuild(site); // as a craftsman does, who needs no worker
        Assert.Equal(1, FreeWorkers);
    }

    [Fact]
    public void A_site_that_was_saved_with_no_time_left_is_completed()
    {
        Beach.Goods.StartBuild(Beach.Given.Item(FarmhouseSite, Given.Row[1]));
        Beach.Restart(saved: state => state.Scene.ItemList.Single(item => item.Id == FarmhouseSite).Building.Interval = 0);
        Beach.Until(() => Beach.ItemsOf(FarmhouseSite).Count == 0);
    }

    [Fact]
    public void Stale_calls_count_no_round_and_make_no_second_stump()
    {
        var tree = Beach.Given.Item(BirchTree, Given.Row[1]);
        var events = new EventRecorder();
        Beach.Goods.FellingResourcesRewardClaimed(tree);
        Beach.Goods.DestroyCurrentEntityAndCreateNextGoods(tree);
        Assert.Equal((tree, 3, 0), (Beach.At(Given.Row[1]), RoundsLeft(tree), Beach.Island.CurrentExp));

        Beach.Goods.FellingResourcesTree(tree);
        for (int i = 0; i < 2; i++)
            Beach.Goods.FellingResourcesComplete(tree);
        for (int i = 0; i < 2; i++)
            Beach.Goods.DestroyCurrentEntityAndCreateNextGoods(tree);
        Assert.Single(events.Of<object>(EventIdDef.GoodsFellingOnceCompleted));
        Assert.Single(events.Of<object>(EventIdDef.GoodsFellingAllCompleted));
        var order = events.ConvertAll(e => (EventIdDef)e.Id);
        Assert.True(order.IndexOf(EventIdDef.GoodsFellingAllCompleted) < order.LastIndexOf(EventIdDef.ResourceAddEffect));
    }

    [Fact]
    public void Rounds_and_harvests_that_give_nothing_count_as_collected()
    {
        Options = UnlockedCrops
            .WithRows<GoodsConf_Goods_Record>(row => row.Id == OatField, row => row.HarvestDrop = "")
            .WithRows<ResourcesConf_ResourceTree_Record>(
                row => row.ResourcesId == BirchTree,
                row => (row.Reward, row.MoneyReward, row.HeroReward, row.CropsReward, row.AreaReward) = (0, 0, 0, 0, 0)
            );
        Beach.ExpectError("this Crop Not Drop");
        var field = Beach.Given.Item(OatField, Given.Row[4], field => field.SetLongProperty(GoodsPropertyType.MaturityStartTimes, 1));
        var tree = Beach.Given.Item(BirchTree, Given.Row[1]);
        Fell(tree);
        Beach.Seconds(12);
        Assert.Equal((2, 1), (RoundsLeft(tree), field.GetIntProperty(GoodsPropertyType.HarvestTimes)));
    }

    [Fact]
    public void A_video_shortens_one_growth_only()
    {
        Options = UnlockedCrops;
        var field = Beach.Given.Item(OatField, Given.Row[1]);
        int seconds = field.GetIntProperty(GoodsPropertyType.MaturityTime);
        Beach.Goods.CutTime(field, 30);
        Beach.Tap("GoodsShowDropPopup/PanelBG");
        Assert.InRange(field.GetEndTime() - ServerClock.Now, seconds - 1, seconds);
    }

    [Fact]
    public void The_crops_of_all_levels_passed_are_there_before_any_window_is_closed()
    {
        int crops = Beach.Goods.GetCropIds().Count;
        Beach.Given.Exp(1000);
        Assert.InRange(Beach.Island.CurrentLevel, 6, 8);
        Assert.Equal(crops + 2, Beach.Goods.GetCropIds().Count);
    }

    private static GameOptions UnlockedCrops => new() { Saved = state => state.UnlockFuncs[(int)UiBlockType.OrderUi] = true };

    private static int RoundsLeft(GoodsEntity tree) => tree.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);

    private void Fell(GoodsEntity tree)
    {
        Beach.Seconds(1);
        Beach.Tap(tree);
        Beach.Tap("FellingTreePopup/ButtonFelling");
    }
}
