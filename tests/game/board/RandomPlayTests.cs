using Game;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using XlsxConvert.Auto.GoodsConf;
using Xunit.Abstractions;

namespace Tests.Game.Board;

/// <summary>Random drops and taps on a crowded board must never lose an item.</summary>
public sealed class RandomPlayTests(ITestOutputHelper output) : IDisposable
{
    private const int Steps = 1200;

    private static readonly int[] _common = [TestBoard.Brick, TestBoard.Penny, TestBoard.OatSprout];

    private readonly TestBoard _board = new(
        new()
        {
            SceneId = SceneDef.MainSceneId,
            Level = 1,
            Action = 100_000,
            Stars = 1000,
            WorkerList = { new Clientproto.Worker { Id = 1 } },
            WorkerIndex = 1,
        }
    );

    /// <summary>The goods of the main island except keepsakes, whose merge also converts other items.</summary>
    private readonly List<int> _goods = [];

    private Random _random = null!;
    private int _merges,
        _pushes,
        _refusals,
        _fullBoards;

    private GoodsModule Goods => _board.Goods;

    public void Dispose() => _board.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_is_ever_lost(int seed)
    {
        _random = new(seed);
        RandomUtils.SetRandSeed((ulong)seed);
        GameApp
            .Instance()
            .GetConfigReader()
            .TraverseAllRecord<GoodsConf_Goods_Record>(row =>
            {
                if (
                    GoodsUtils.GetGoodsSceneIds(row.Id).Contains(SceneDef.MainSceneId)
                    && (GoodsTypeDef)row.GoodType is not (GoodsTypeDef.CharacterComposite or GoodsTypeDef.Character)
                )
                    _goods.Add(row.Id);
            });
        var areas = HotfixApp.GetModule<AreaModule>();
        for (int step = 0; step < Steps; step++)
        {
            _board.Loop.Step();
            _board.Events.Clear();
            AddSomething();
            if (_random.Next(100) == 0 && areas.GetNextUnlockArea(AreaType.All) is { } next)
                areas.ActiveArea(next.Id);
            var item = Pick(_board.Items);
            var before = _board.Items.ToList();
            var used = _random.Next(3) == 0 ? Tap(item) : Drop(item);
            Assert.Empty(before.Except(_board.Items).Except(used));
            _board.AssertSound();
        }
        output.WriteLine($"seed {seed}: {_merges} merges, {_pushes} pushes, {_refusals} refusals, {_fullBoards} times without room");
        Assert.All([_merges, _pushes, _refusals, _fullBoards], count => Assert.True(count > 20));
    }

    private T Pick<T>(IEnumerable<T> all) => _random.GetItems(all.ToArray(), 1)[0];

    private void AddSomething()
    {
        int goodsId = _random.Next(2) == 0 ? Pick(_common) : Pick(_goods);
        Goods.FindEmptySpace(GoodsUtils.GetGoodsConfig(goodsId)!.Size, int.MaxValue, out var cells);
        if (cells.Count > 0)
            Assert.NotNull(Goods.CreateGoodsEntity(goodsId, Pick(cells)));
    }

    /// <summary>Drops an item on a random cell or where it merges. Returns the items that the drop may use up.</summary>
    private List<GoodsEntity> Drop(GoodsEntity item)
    {
        var merges = _board.Items.Select(other => other.Location).Where(cell => Goods.MergeCheck(item, cell, out _)).ToList();
        var target = merges.Count > 0 && _random.Next(2) == 0 ? Pick(merges) : Pick(HotfixApp.GetModule<BlockModule>().GetBlocks()).Coords;
        var from = item.Location;
        bool isMerge = Goods.MergeCheck(item, target, out var group) && Goods.PlaceableCheck(target, 1, item.EntityId);
        var known = _board.Items.ToList();

        bool stays = _board.Drop(item, target.X, target.Y);
        if (_board.Events.LastOrDefault(e => e.Id == EventIdDef.CraftsWorkingStart).Context is CraftsmenWorkingContext job)
        {
            Goods.CraftsmenWorkingComplete(job);
            return [item];
        }
        if (_board.Events.LastOrDefault(e => e.Id == EventIdDef.BuildingMoveToCastleDevour).Context is DevouredMessage meal)
        {
            Assert.True(Goods.PalaceMoveToFoundation(item, meal.CastleEntityId));
            return [item];
        }
        _pushes += _board.Events.Count(e => e.Id == EventIdDef.GoodsViewBePushed);
        if (isMerge)
        {
            CheckMerge(group, known);
            return [item, .. group];
        }
        _refusals += stays ? 0 : 1;
        Assert.Equal(stays ? target : from, item.Location);
        return [];
    }

    private void CheckMerge(List<GoodsEntity> group, List<GoodsEntity> known)
    {
        _merges++;
        var (made, returned, _) = GoodsModule.CalculatMergeCount(group.Count + 1);
        int oldId = group[0].GoodsId,
            newId = group[0].GetIntProperty(GoodsPropertyType.NextId);
        var fresh = _board.Items.Except(known).Where(item => item.State == GoodsState.Normal).Select(item => item.GoodsId).ToList();
        Assert.Equal((made, returned), (fresh.Count(id => id == newId), fresh.Count(id => id == oldId)));
    }

    /// <summary>Calls the rules as the item's view does after a tap. Only the item itself may be used up.</summary>
    private List<GoodsEntity> Tap(GoodsEntity item)
    {
        if (!item.Interactive())
            return [];
        switch (item.GoodsType)
        {
            case GoodsTypeDef.ResourcesTree:
                if (IsEmpty(item))
                    Work(item, Goods.FellingResourcesTree, Goods.FellingResourcesComplete);
                Unload(item, item);
                Goods.FellingResourcesRewardClaimed(item);
                break;
            case GoodsTypeDef.FruitTrees:
                if (IsEmpty(item))
                    Goods.CropRiping(item);
                Unload(item, null);
                Goods.CropRipingCollection(item);
                break;
            case GoodsTypeDef.Ore:
                if (IsEmpty(item))
                    Work(item, Goods.BeginToDig, Goods.DigMineComplete);
                Unload(item, null);
                Goods.ReceiveOreReward(item);
                break;
            case GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding:
                Work(item, Goods.StartBuild, Goods.BuildComplete);
                break;
            case GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage:
                if (IsEmpty(item))
                    Goods.OpenRewardBoxOrBag(item);
                else
                    Unload(item, item);
                break;
            case GoodsTypeDef.Foundation:
                Goods.StartBuildingCastle(item);
                HotfixApp.GetModule<SceneModule>().WorkerCompleted(Goods.GetGoodsByLocation(item.Location));
                break;
            case GoodsTypeDef.Castle:
                if (IsEmpty(item))
                    Goods.CastleProduct(item);
                Unload(item, null);
                break;
            case GoodsTypeDef.Material:
                Goods.CollectMaterialGoods(item);
                break;
            default:
                Goods.CollectionResourcesGoods(item);
                break;
        }
        return [item];
    }

    private void Work(GoodsEntity item, Action<GoodsEntity> start, Action<GoodsEntity> complete)
    {
        Assert.True(HotfixApp.GetModule<SceneModule>().UseWorker(item.EntityId));
        start(item);
        _board.Wait(item.GetIntProperty(GoodsPropertyType.WorkTime));
        complete(item);
        HotfixApp.GetModule<SceneModule>().WorkerCompleted(item.EntityId);
    }

    /// <summary>Asserts that each pending drop either lies on the board afterwards or is still pending.</summary>
    private void Unload(GoodsEntity item, GoodsEntity? givesWay)
    {
        var held = Held(item);
        var known = _board.Items.ToList();
        if (!Goods.DropGoods(item.Location, item.DropItems, givesWay))
            _fullBoards++;
        Assert.Equal(held.Order(), _board.Items.Except(known).Select(fresh => fresh.GoodsId).Concat(Held(item)).Order());
    }

    private static List<int> Held(GoodsEntity item) => item.DropItems?.GetGoodsDropIds() ?? [];

    private static bool IsEmpty(GoodsEntity item) => Held(item).Count == 0;
}
