using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using XlsxConvert.Auto.ResourcesConf;
using static Tests.GoodsIds;

namespace Tests.Game.Goods;

public sealed class MineViewTests
{
    private const string Ore = "GoodsShowDropPopup/PanelBG";

    [Theory]
    [InlineData(HoneyQuarry)]
    [InlineData(CopperVein)]
    public void A_mine_is_dug_rests_and_comes_back_a_stage_further(int mineId)
    {
        using var game = Hill();
        var mine = game.ItemsOf(mineId).Single();
        var cell = mine.Location;
        Assert.Equal(GameTables.All<ResourcesConf_Mine_Record>().First(row => row.MineId == mineId).MiningTimes, DigsLeft(mine));
        for (int digs = DigsLeft(mine); digs > 0; digs--)
        {
            Dig(game, mine);
            game.Tap(mine);
            game.Seconds(1);
        }
        game.Seconds(2);
        game.Given.WindowsClosed();
        var rest = game.At(cell)!;
        Assert.Equal(GoodsTypeDef.MineralResBuilding, rest.GoodsType);
        game.Tap(rest);
        game.Seconds(.5);
        game.SavePicture($"mine-rest-{mineId}");
        game.Tap("BuildPopup/ButtonSend");
        game.Until(() => game.IsShown("CountdownPopup"));
        Assert.Equal(0, game.Island.GetCurrentSceneFreeWorkerCount());

        game.Restart(TimeSpan.FromHours(1));
        game.Until(() => game.At(cell)!.GoodsId == mineId);
        Assert.Equal(2, game.At(cell)!.GetIntProperty(GoodsPropertyType.MineralResourcesStage));
        Assert.Equal(1, game.Island.GetCurrentSceneFreeWorkerCount());
    }

    [Fact]
    public void A_restart_in_a_dig_keeps_its_ore_and_a_full_board_does_not_count_it()
    {
        using var game = Hill();
        var mine = game.ItemsOf(HoneyQuarry).Single();
        var (digs, energy) = (DigsLeft(mine), game.Island.CurrentPower);
        game.Tap(mine);
        game.Seconds(.5);
        game.SavePicture("mine-offer");
        game.DoubleTap("FellingTreePopup/ButtonFelling");
        game.Seconds(.7);
        game.SavePicture("mine-dig");
        var ore = mine.DropItems!.GetGoodsDropIds();
        game.Restart();
        mine = game.ItemsOf(HoneyQuarry).Single();
        Assert.Equal(ore, mine.DropItems!.GetGoodsDropIds());
        Assert.Equal(energy - 3, game.Island.CurrentPower);

        game.Given.FullBoard();
        game.Tap(mine);
        game.Seconds(.5);
        game.SavePicture("mine-full");
        Assert.Equal(digs, DigsLeft(mine));
        foreach (var item in game.Items.Where(item => item.Interactive() && item.Movable()))
            game.Goods.RemoveSingleGoods(item, isDirect: true);
        game.DoubleTap(Ore);
        Assert.Equal(digs - 1, DigsLeft(mine));
    }

    [Fact]
    public void A_dig_that_the_rules_refuse_leaves_the_mine_ready()
    {
        using var game = Hill();
        var mine = game.ItemsOf(HoneyQuarry).Single();
        int digs = mine.GetIntProperty(GoodsPropertyType.FellingTimes);
        mine.SetIntProperty(GoodsPropertyType.FellingTimes, digs + 1); // as if the table had changed
        Dig(game, mine);
        Assert.False(mine.HasDrops());
        Assert.Equal(1, game.Island.GetCurrentSceneFreeWorkerCount());

        mine.SetIntProperty(GoodsPropertyType.FellingTimes, digs);
        Dig(game, mine);
        Assert.True(mine.HasDrops());
    }

    [Theory]
    [InlineData(QuarryRest, HoneyQuarry)]
    [InlineData(GreatLampSite, TheGreatLamp)]
    public void A_craftsman_finishes_large_sites_too(int siteId, int resultId)
    {
        using var game = new WholeGame();
        game.Given.EmptyBoard();
        var site = game.Given.Item(siteId, new(-6, -1), site => site.SetIntProperty(GoodsPropertyType.WorkTime, 90));
        game.Drag(game.Given.Item(WanderingTinker, Given.Row[0]), site.Location);
        game.Until(() => game.At(site.Location)?.GoodsId == resultId);
    }

    private static WholeGame Hill()
    {
        var game = new WholeGame(new() { Level = 20 });
        game.Given.OpenAreas(102, 103, 104, 105, 106, 107, 108, 109);
        return game;
    }

    private static int DigsLeft(GoodsEntity mine) => mine.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);

    private static void Dig(WholeGame game, GoodsEntity mine)
    {
        game.Tap(mine);
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Seconds(2.2);
    }
}
