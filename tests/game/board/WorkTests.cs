using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.RewardConf;

namespace Tests.Game.Board;

/// <summary>Felling, harvests, buildings, mines, boxes and what they take and give.</summary>
public sealed class WorkTests : IDisposable
{
    private const int GardenGlove = 1171001,
        OatSeeds = 1111001,
        SeedPouch = 1152001;

    private readonly TestBoard _board = new TestBoard().Clear();

    /// <summary>Far from the next level, so that the counter shows all the experience that is gained.</summary>
    public WorkTests() => Scene.CurrentScene!.SetIntProperty(ScenePropertyType.Level, 15);

    private GoodsModule Goods => _board.Goods;
    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();
    private static PlayerModule Player => HotfixApp.GetModule<PlayerModule>();

    public void Dispose() => _board.Dispose();

    /// <summary>Runs one felling round as the tree's view does: reserves a worker, waits, and places the drops.</summary>
    private bool Fell(GoodsEntity tree)
    {
        Assert.True(Scene.UseWorker(tree.EntityId));
        Goods.FellingResourcesTree(tree);
        _board.Wait(tree.GetIntProperty(GoodsPropertyType.WorkTime));
        Goods.FellingResourcesComplete(tree);
        bool isPlaced = Goods.DropGoods(tree.Location, tree.DropItems, tree);
        Goods.FellingResourcesRewardClaimed(tree);
        return isPlaced;
    }

    [Fact]
    public void A_tree_falls_in_rounds_and_leaves_its_stump()
    {
        var birch = _board.Put(TestBoard.Birch, -5, -2);
        int power = Scene.CurrentPower;
        Assert.True(Fell(birch));
        Assert.Equal((power - 3, 2), (Scene.CurrentPower, birch.GetIntProperty(GoodsPropertyType.RemainingFellingTimes)));
        Assert.True(Fell(birch));
        Assert.Same(birch, _board.At(-5, -2));
        Assert.True(Fell(birch));
        Assert.Equal(1132001, _board.At(-5, -2)!.GoodsId);
        Assert.Equal((6 + 6 + 8, 1), (Scene.CurrentExp, Scene.GetCurrentSceneFreeWorkerCount()));
        _board.AssertSound();
    }

    [Fact]
    public void The_last_piece_of_a_tree_without_a_stump_takes_its_place()
    {
        var pile = _board.Put(TestBoard.Driftwood, -5, -2);
        Fell(pile);
        Goods.FellingResourcesTree(pile);
        Goods.FellingResourcesComplete(pile);
        pile.DropItems = new([TestBoard.Brick, TestBoard.Brick, TestBoard.Penny]);
        int items = _board.Items.Count();
        Assert.True(Goods.DropGoods(pile.Location, pile.DropItems, pile));
        Assert.Same(pile, _board.At(-5, -2));
        Goods.FellingResourcesRewardClaimed(pile);
        Assert.Equal((TestBoard.Penny, items + 2), (_board.At(-5, -2)!.GoodsId, _board.Items.Count()));
        _board.AssertSound();
    }

    [Fact]
    public void On_a_full_board_the_yield_of_a_tree_waits_in_it()
    {
        var birch = _board.Put(TestBoard.Birch, -5, -2);
        _board.Fill(TestBoard.Penny);
        Assert.False(Fell(birch));
        Assert.Equal((3, false), (birch.GetIntProperty(GoodsPropertyType.RemainingFellingTimes), birch.DropItems!.IsEmpty()));
        _board.AssertSound();
    }

    [Fact]
    public void Felling_frees_what_the_brambles_hold()
    {
        var blocks = HotfixApp.GetModule<BlockModule>();
        Cell[] caught = [new(-5, -1), new(-5, 0), new(-5, 1), new(-5, 2)];
        foreach (var cell in caught)
            blocks.GetBlock(cell)!.State = BlockState.Lock;
        var first = _board.Put(TestBoard.Brick, -5, -1);
        var rock = _board.Put(TestBoard.Penny, -5, 0);
        rock.SetBooleanProperty(GoodsPropertyType.CanMove, false);
        var last = _board.Put(TestBoard.Brick, -5, 1);
        (first.State, rock.State, last.State) = (GoodsState.Unactivated, GoodsState.Unactivated, GoodsState.Unactivated);
        Fell(_board.Put(TestBoard.Bramble, -5, -2));
        Assert.Equal((GoodsState.Normal, GoodsState.Normal, GoodsState.Unactivated), (first.State, rock.State, last.State));
        Assert.Equal(
            [BlockState.Open, BlockState.Open, BlockState.Lock, BlockState.Lock],
            caught.Select(cell => blocks.GetBlock(cell)!.State)
        );
    }

    [Fact]
    public void A_bed_is_harvested_until_it_is_used_up()
    {
        var field = _board.Put(TestBoard.OatField, -5, -2);
        int harvests = field.GetIntProperty(GoodsPropertyType.MaturityTimes);
        for (int i = 1; i <= harvests; i++)
        {
            if (i > 1)
            {
                Goods.CropRipingCollection(field); // a stale call: nothing has grown yet
                _board.Wait(field.GetIntProperty(GoodsPropertyType.MaturityTime));
                Goods.CropRiping(field);
            }
            Goods.CropRipingCollection(field);
            Assert.Equal(i - 1, field.GetIntProperty(GoodsPropertyType.HarvestTimes)); // a harvest counts only when all drops are placed
            Assert.True(Goods.DropGoods(field.Location, field.DropItems, null));
            Goods.CropRipingCollection(field);
            foreach (var oats in _board.Items.Where(item => item != field).ToList())
                if (i < harvests)
                    Goods.RemoveSingleGoods(oats, isDirect: true);
        }
        Assert.Equal(TestBoard.OatSprout, _board.At(-5, -2)!.GoodsId);
        Assert.Equal(harvests * field.GetIntProperty(GoodsPropertyType.HarvestExp), Scene.CurrentExp);
    }

    [Fact]
    public void A_site_becomes_its_building()
    {
        var site = _board.Put(TestBoard.ShedSite, -5, -2);
        Goods.BuildComplete(site);
        Assert.Same(site, _board.At(-5, -2));
        Goods.StartBuild(site);
        Assert.Equal(site.EntityId, Goods.FilterBuildingTimeLeastEntity());
        Assert.True(Goods.StopFellingOrBuilding(site));
        Assert.Equal(0ul, Goods.FilterBuildingTimeLeastEntity());
        Goods.StartBuild(site);
        _board.Wait(8);
        Assert.False(Goods.StopFellingOrBuilding(site));
        Goods.BuildComplete(site);
        Assert.Equal((TestBoard.Shed, 8, 2), (_board.At(-5, -2)!.GoodsId, Scene.CurrentExp, Player.Gold));
        _board.AssertSound();
    }

    [Fact]
    public void A_craftsman_works_off_his_time_also_when_the_player_leaves()
    {
        const int tinker = 1163001,
            farmhouseSite = 1101052;
        var site = _board.Put(farmhouseSite, -5, -2);
        var craftsman = _board.Put(tinker, -8, -2);
        int stock = craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime);
        Assert.False(_board.Drop(craftsman, -5, -2));
        var job = (CraftsmenWorkingContext)_board.Events.Last(e => e.Id == EventIdDef.CraftsWorkingStart).Context!;
        Assert.Equal(Math.Min(stock, 600), job.ReduceTimes);
        Assert.False(Goods.CraftsmenWorkingCheck(craftsman.EntityId, site.Location));
        Assert.Equal(stock < 600, Goods.CraftsmenWorkingComplete(job));
        Assert.Equal(600 - job.ReduceTimes, site.GetIntProperty(GoodsPropertyType.WorkTime));
        Assert.False(Goods.CraftsmenWorkingComplete(job));

        var second = _board.Put(tinker, -8, -3);
        second.SetIntProperty(GoodsPropertyType.QuickManWorkTime, 600); // just enough for one site
        var other = _board.Put(farmhouseSite, -5, 0);
        _board.Drop(second, -5, 0);
        var shovelled = _board.Put(TestBoard.Brick, -4, 1);
        Goods.ShovelRemoveGoods(shovelled.EntityId);
        Assert.False(shovelled.Movable());
        Hotfix.Engine.Base.Components.GameEvents.Dispatch(EventIdDef.BeforeEnterScene, SceneDef.MysterySceneId);
        Assert.False(other.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking));
        Assert.Null(_board.At(-4, 1));
        Assert.Equal(TestBoard.PennyRoll, _board.At(-8, -3)!.GoodsId); // his farewell present
        _board.AssertSound();
    }

    [Fact]
    public void A_box_that_is_gone_does_not_count_as_opened_again()
    {
        var chest = _board.Put(TestBoard.Chest, -7, -2);
        Assert.True(Goods.OpenRewardBoxOrBag(chest));
        Goods.OpenRewardBoxOrBag(chest);
        Assert.Single(_board.Events, e => e.Id == EventIdDef.GoodsBoxOpened);
    }

    [Fact]
    public void A_mine_is_dug_rests_and_comes_back_richer()
    {
        var quarry = _board.Put(TestBoard.Quarry, -7, -2);
        int digs = quarry.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);
        for (int i = 0; i < digs; i++)
        {
            Goods.BeginToDig(quarry);
            Assert.Equal(0, Goods.StartDigMine(quarry));
            Goods.DigMineComplete(quarry);
            quarry.DropItems = null; // stands in for placing the drops
            Goods.ReceiveOreReward(quarry);
        }
        Goods.ReceiveOreReward(quarry); // a stale call must not make a second site
        Assert.Single(_board.Items, item => item.GoodsId == TestBoard.QuarryRest);
        var rest = _board.At(-6, -1)!;
        Assert.Equal(
            (TestBoard.QuarryRest, 1, 2),
            (
                rest.GoodsId,
                rest.GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
                rest.GetIntProperty(GoodsPropertyType.MineralResourcesStage)
            )
        );
        Goods.StartBuild(rest);
        _board.Wait(rest.GetIntProperty(GoodsPropertyType.WorkTime));
        Goods.BuildComplete(rest);
        var again = _board.At(-6, -1)!;
        Assert.Equal((TestBoard.Quarry, 2), (again.GoodsId, again.GetIntProperty(GoodsPropertyType.MineralResourcesStage)));
        Assert.True(again.GetIntProperty(GoodsPropertyType.RemainingFellingTimes) > 0);
        _board.AssertSound();
    }

    /// <summary>
    /// Once no tree is left, the chests of these last digs are what still brings keepsakes, and mines bring most of the experience.
    /// </summary>
    [Fact]
    public void A_mine_has_the_digs_of_its_stage_of_which_the_last_one_brings_its_chests_and_earns_a_star()
    {
        var rest = _board.Put(TestBoard.QuarryRest, -7, -2);
        rest.UpdateBuildMineralProperty(star: 1, stage: 3, needWorkTime: true);
        Goods.StartBuild(rest);
        _board.Wait(rest.GetIntProperty(GoodsPropertyType.WorkTime));
        Goods.BuildComplete(rest);
        Assert.Equal(20, Scene.CurrentExp); // for waking it up
        var quarry = _board.At(-7, -2)!;
        var row = GameTables
            .All<ResourcesConf_Mine_Record>()
            .Single(row => row is { MineId: TestBoard.Quarry, StarLevel: 2, Starstage: 3 });
        for (int left = row.MiningTimes; left > 0; left--)
        {
            Assert.True(Goods.DigMine(quarry));
            int drop = left > 1 ? row.Reward : row.LastReward;
            var possible = GameTables.All<RewardConf_Reward_Record>().Where(draw => draw.Reward == drop).Select(draw => draw.Item).ToList();
            Assert.All(quarry.DropItems!.GetGoodsDropIds(), goodsId => Assert.Contains(goodsId, possible));
            quarry.DropItems = null; // stands in for placing the drops
            Goods.ReceiveOreReward(quarry);
        }
        Assert.Equal(20 + row.MiningTimes * row.Exp, Scene.CurrentExp);
        rest = _board.At(-7, -2)!;
        Assert.Equal(
            (TestBoard.QuarryRest, 2, 1),
            (
                rest.GoodsId,
                rest.GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
                rest.GetIntProperty(GoodsPropertyType.MineralResourcesStage)
            )
        );
    }

    [Fact]
    public void Four_towers_make_a_lamp_that_grows_with_what_it_takes_in()
    {
        const int rock = 1161001,
            lamp = 1161003,
            tower = 1103006,
            oilBarrel = 1162002,
            silverCrown = 1181003;
        var full = _board.Put(rock, -7, -3);
        full.SetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber, 4);
        var foundation = _board.Put(rock, -7, -1);
        for (int i = 0; i < 4; i++)
        {
            var piece = _board.Put(tower, -5, -2);
            Assert.Equal(foundation.EntityId, Goods.FindBuildingToCastleEntity(piece));
            Assert.True(_board.Drop(piece, -7, -1));
            Assert.True(Goods.PalaceMoveToFoundation(piece, foundation.EntityId));
        }
        var fifth = _board.Put(tower, -5, -2);
        Assert.False(Goods.PalaceMoveToFoundation(fifth, foundation.EntityId));
        Assert.Same(fifth, _board.At(-5, -2));

        Goods.StartBuildingCastle(foundation);
        var site = _board.At(-7, -1)!;
        Assert.Equal(0, Scene.GetCurrentSceneFreeWorkerCount());
        _board.Wait(1800);
        Goods.BuildComplete(site);
        var castle = _board.At(-6, 0)!;
        Assert.Equal(lamp, castle.GoodsId);

        // 40 and 40 of the 60 for the second level.
        foreach (int _ in (int[])[1, 2])
            Assert.True(Goods.PalaceMoveToFoundation(_board.Put(oilBarrel, -8, -3), castle.EntityId));
        Assert.Equal((2, 20), (castle.GetIntProperty(GoodsPropertyType.CastleLevel), castle.GetIntProperty(GoodsPropertyType.CastleExp)));
        Assert.True(Goods.CastleAddExp(castle.EntityId, 100_000));
        Assert.Equal((5, 600), (castle.GetIntProperty(GoodsPropertyType.CastleLevel), castle.GetIntProperty(GoodsPropertyType.CastleExp)));

        int power = Scene.CurrentPower;
        Goods.CastleProduct(castle);
        Assert.Equal(power - 12, Scene.CurrentPower);
        Assert.Contains(silverCrown, castle.DropItems!.GetGoodsDropIds());
        var (exp, gold) = (Scene.CurrentExp, Player.Gold);
        Assert.True(Goods.CastleRewardCollection(castle));
        Assert.Equal((exp + 120, gold + 120), (Scene.CurrentExp, Player.Gold));
        Assert.Equal(2400, castle.GetIntProperty(GoodsPropertyType.CastleRecvIntervalTime));
        Assert.True(Goods.CastleAddSpeed(castle, 9000));
        Assert.Equal(0, castle.GetIntProperty(GoodsPropertyType.CastleRecvIntervalTime));
        _board.AssertSound();
    }

    [Fact]
    public void Videos_and_craftsmen_shorten_a_wait_also_after_the_clock_was_set_back()
    {
        const int tinker = 1163001,
            farmhouseSite = 1101052;
        var site = _board.Put(farmhouseSite, -5, -2);
        var hall = _board.Put(GoodsIds.StarHall, -5, 0);
        Goods.StartBuild(site);
        hall.SetLongProperty(GoodsPropertyType.ExhibitionLastRecvTime, ServerClock.Now);
        hall.SetIntProperty(GoodsPropertyType.ExhibitionRecvInterval, 600);
        _board.Wait(-7200);

        Goods.CutTime(site, 100);
        Assert.Equal(500, site.GetLeftTime());
        Assert.True(Goods.ExhibitionAddSpeed(hall, 100));
        Assert.Equal(500, ExhibitionHallUtils.GetEndTime(hall) - ServerClock.Now);

        _board.Wait(-7200);
        var craftsman = _board.Put(tinker, -8, -2);
        craftsman.SetIntProperty(GoodsPropertyType.QuickManWorkTime, 9000);
        _board.Drop(craftsman, -5, -2);
        var job = (CraftsmenWorkingContext)_board.Events.Last(e => e.Id == EventIdDef.CraftsWorkingStart).Context!;
        Assert.Equal(500, job.ReduceTimes);
    }

    [Fact]
    public void A_chest_opens_once()
    {
        var chest = _board.Put(TestBoard.Chest, -5, -2);
        Assert.True(Goods.OpenRewardBoxOrBag(chest));
        int items = _board.Items.Count();
        Assert.DoesNotContain(chest, _board.Items);
        Goods.OpenRewardBoxOrBag(chest);
        Assert.Equal(items, _board.Items.Count());
    }

    /// <summary>Keepsakes are those of the next islander, and seeds those of the level.</summary>
    [Theory]
    [InlineData(TestBoard.Birch, GardenGlove, OatSeeds)]
    [InlineData(TestBoard.Chest, GardenGlove, TestBoard.PennyRoll)]
    [InlineData(SeedPouch, OatSeeds)]
    public void Trees_and_boxes_may_bring(int goodsId, params int[] goodsIds)
    {
        var source = _board.Put(goodsId, -5, -2);
        var dropIds =
            goodsId == TestBoard.Birch
                ? Enumerable.Range(1, 3).SelectMany(round => ConfigUtils.GetCurrentFellingDropIds(goodsId, round))
                : GoodsUtils.GetRewardsBoxOrBagDropIds(source);
        Assert.Subset(dropIds.SelectMany(DropUtils.ReadDropConfigByDropId).Select(row => row.Item).ToHashSet(), goodsIds.ToHashSet());
    }

    [Fact]
    public void Collecting_pays_once()
    {
        const int sip = 1183001,
            pages = 1185001,
            oats = 1121001;
        int power = Scene.CurrentPower;
        var (penny, tea, book) = (_board.Put(TestBoard.Penny, -5, -2), _board.Put(sip, -5, -1), _board.Put(pages, -5, 0));
        Assert.True(Goods.CollectionResourcesGoods(penny));
        Assert.False(Goods.CollectionResourcesGoods(penny));
        Assert.True(Goods.CollectionResourcesGoods(tea));
        Assert.Equal((2, power + 3), (Player.Gold, Scene.CurrentPower));
        Assert.True(Goods.CollectMaterialGoods(_board.Put(oats, -5, -2)));
        Assert.Equal(1, HotfixApp.GetModule<MaterialModule>().GetCount(oats));
        Assert.True(Goods.CollectExpBookGoods(book));
        Assert.False(Goods.CollectExpBookGoods(book));
        Assert.Equal(1, HotfixApp.GetModule<ExpBookModule>().GetExpBook(pages)!.GetBookNum());
        Assert.Empty(_board.Items);
    }

    [Fact]
    public void Selling_gives_the_price_and_never_two_items_on_one_cell()
    {
        const int hut = 1101005;
        var sold = _board.Put(hut, -5, -2);
        Assert.Equal(sold.EntityId, Goods.SellCheck(new(-5, -2)));
        Goods.SellGoods(sold.EntityId);
        Assert.Equal(20, Player.Gold);
        Assert.Empty(_board.Items);

        var exchanged = _board.Put(TestBoard.Brick, -5, -2);
        exchanged.ExchangeDropItems = new([TestBoard.Penny, TestBoard.Chest]);
        Goods.SellGoods(exchanged.EntityId);
        Assert.Equal((TestBoard.Penny, TestBoard.Chest), (_board.At(-6, -1)!.GoodsId, _board.At(-5, -2)!.GoodsId));
        Assert.Equal(2, _board.Items.Count());
    }
}
