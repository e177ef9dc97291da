/*
 * Checks goods items through their whole life: creation from a table row, changes in play, export
 * to the server's message and loading back from it. The helpers New and Load both go through the
 * entity manager of the running TestGame, and Properties flattens an item into text so that two
 * items can be compared id by id. The small tables built here give each goods type a row whose id
 * is the type's own number. Item indexes come from a shared static counter, so the tests that
 * check indexes depend on the order in which items are created.
 */
using Clientproto;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Tests.Framework;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.RewardConf;

namespace Tests.Game.Core;

public sealed class GoodsEntityTests : IDisposable
{
    /// <summary>
    /// Both ends are included. A property with an id outside this range is not compared by any
    /// round trip, so the range has to grow with the ids.
    /// </summary>
    private const int FirstProperty = 201,
        LastProperty = 259;

    private static readonly GoodsTypeDef[] _types = Enum.GetValues<GoodsTypeDef>();

    /// <summary>
    /// Goods 100 is the one item of size 2, used where covered cells matter. Reward 7 yields goods
    /// 5 in twos, and stage 3 of the tree has no reward, unlike stages 1 and 2.
    /// </summary>
    private readonly TestGame _game = new(
        new TestContent()
            .Table(_types.Select(type => Row((int)type, type)).Append(Row(100, GoodsTypeDef.Material, size: 2)))
            .Table(
                new RewardConf_Reward_Record
                {
                    Reward = 7,
                    Rewardtype = 2,
                    Probability = 1,
                    Item = 5,
                    Itemamount = 2,
                    AmountSmall = 1,
                    AmountMax = 1,
                }
            )
            .Table<ResourcesConf_ResourceTree_Record>(
                new()
                {
                    ResourcesId = 6,
                    Stage = 1,
                    Reward = 7,
                },
                new()
                {
                    ResourcesId = 6,
                    Stage = 2,
                    Reward = 7,
                },
                new() { ResourcesId = 6, Stage = 3 }
            )
            .Table<ResourcesConf_Mine_Record>(
                new()
                {
                    MineId = 14,
                    StarLevel = 1,
                    Starstage = 1,
                    MiningTimes = 3,
                },
                new()
                {
                    MineId = 14,
                    StarLevel = 2,
                    Starstage = 1,
                    MiningTimes = 4,
                }
            )
            .Table<ResourcesConf_MineBuild_Record>(
                new()
                {
                    MineId = 18,
                    StarLevel = 1,
                    Starstage = 1,
                    Time = 50,
                },
                new()
                {
                    MineId = 18,
                    StarLevel = 2,
                    Starstage = 1,
                    Time = 60,
                }
            )
    );

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Nearly all columns get a value other than the default, so a property that loading fails to
    /// restore shows up as a difference. The harvest drop 7_7 names reward 7 twice, which makes
    /// four pieces.
    /// </summary>
    private static GoodsConf_Goods_Record Row(int id, GoodsTypeDef type, int size = 1) =>
        new()
        {
            Id = id,
            GoodType = (int)type,
            Size = size,
            Name = "name",
            Class = "class",
            Prefab = "prefab",
            Resource = "resource",
            Nextid = 9,
            Compoes = 1,
            Exp = 10,
            Money = 11,
            Ground = "ground",
            Decoration = "decoration",
            MergeTime = 12,
            CanMove = 1,
            Remove = 1,
            FellingTimes = 3,
            RemoveId = 14,
            GoodResource = "good",
            HarvestGoods = "harvest",
            HarvestDrop = "7_7",
            HarvestTime = 100,
            HarvestTimes = 16,
            HarvestExp = 17,
            GrowingResource = "growing",
            DieEnergy = 18,
            DieShow = "show",
            DieDrop = 19,
            DropTime = 20,
            TreasureReward = 21,
            Quantity = 22,
            ClickTips = 1,
            Activity = 23,
            WorkerFree = 1,
            PrefabType = 1,
        };

    /// <summary>
    /// For goods that are known to have a row; a refused item would come back as null here and fail
    /// at its first use.
    /// </summary>
    internal static GoodsEntity New(int goodsId, Cell cell = default) => Create(new(goodsId, cell))!;

    /// <summary>
    /// Returns null when the manager makes no item, which is how bad records are told from good
    /// ones. It needs a running game, since the manager is fetched from the app on each call.
    /// </summary>
    private static GoodsEntity? Create(GoodsEntityContext context) =>
        HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(context);

    /// <summary>
    /// The message is written to bytes and parsed again, so the item sees just what survives
    /// transport and shares nothing with the caller's message. A test can therefore load one
    /// message several times or edit it between loads.
    /// </summary>
    internal static GoodsEntity? Load(Item item) => Create(new(Item.Parser.ParseFrom(Google.Protobuf.MessageExtensions.ToByteArray(item))));

    /// <summary>
    /// Each id is read through all four getters, whatever type it is stored as, so a value saved
    /// under the wrong type is noticed too. The id leads each line and names the property in a
    /// failed comparison. The values are read when the sequence is enumerated, not at the call.
    /// </summary>
    internal static IEnumerable<string> Properties(GoodsEntity entity)
    {
        for (int id = FirstProperty; id <= LastProperty; id++)
            yield return $"{id}: {entity.GetIntProperty(id)} {entity.GetLongProperty(id)} {entity.GetBooleanProperty(id)} {entity.GetStringProperty(id)}";
    }

    /// <summary>
    /// The item itself decides the type: an id it already holds as a long is written as a long,
    /// anything else as an int. Values for the second case must fit an int, as the cast does not
    /// check them.
    /// </summary>
    private static void Set(GoodsEntity entity, int id, long value)
    {
        if (entity.HasLongProperty(id))
            entity.SetLongProperty(id, value);
        else
            entity.SetIntProperty(id, (int)value);
    }

    [Fact]
    public void A_copy_keeps_the_item_as_it_was_and_uses_up_no_index()
    {
        var item = New(100, new(3, 4));
        item.SetGoodsDrop([new(5), new(6)]);
        // Exported before the changes below, this message is the measure for the copy.
        var before = GoodsUtils.ExportServerDataFromGoodsEntity(item);
        var copy = GoodsEntity.CopyAll([item])[0];
        // One change for each kind of state: place, drops, int property and long property. If the
        // copy shared any of them with the item, its export would differ from the one taken
        // before.
        item.Location = new(9, 9);
        item.DropItems = null;
        item.SetIntProperty(GoodsPropertyType.GoodsId, 1);
        item.SetLongProperty(GoodsPropertyType.StartWorkerTime, 77);
        Assert.Equal(before, GoodsUtils.ExportServerDataFromGoodsEntity(copy));
        // The item was the last to take an index, so the counter still standing there shows that
        // copying took none.
        Assert.Equal(item.GoodsIndex, GoodsEntity.GetStartIndex());
    }

    /// <summary>The properties that play changes, for each goods type.</summary>
    private static readonly (GoodsTypeDef Type, string What, (int Property, long Value)[] Changes)[] _lives =
    [
        (
            GoodsTypeDef.ResourcesTree,
            "is felled",
            [
                (GoodsPropertyType.WorkTime, 60),
                (GoodsPropertyType.StartWorkerTime, TestGame.StartTime - 10),
                (GoodsPropertyType.RemainingFellingTimes, 2),
            ]
        ),
        (
            GoodsTypeDef.ResourcesTree,
            "waits for the next round",
            [(GoodsPropertyType.WorkTime, 60), (GoodsPropertyType.RemainingFellingTimes, 1)]
        ),
        (
            GoodsTypeDef.Ore,
            "is dug",
            [
                (GoodsPropertyType.WorkTime, 3),
                (GoodsPropertyType.StartWorkerTime, TestGame.StartTime),
                (GoodsPropertyType.RemainingFellingTimes, 1),
            ]
        ),
        (
            GoodsTypeDef.GrayBuilding,
            "is built",
            [(GoodsPropertyType.WorkTime, 600), (GoodsPropertyType.StartWorkerTime, TestGame.StartTime - 1000)]
        ),
        (
            GoodsTypeDef.MineralResBuilding,
            "is built",
            [(GoodsPropertyType.WorkTime, 50), (GoodsPropertyType.StartWorkerTime, TestGame.StartTime - 1000)]
        ),
        (
            GoodsTypeDef.FruitTrees,
            "grows",
            [
                (GoodsPropertyType.MaturityStartTimes, TestGame.StartTime - 5),
                (GoodsPropertyType.HarvestTimes, 2),
                (GoodsPropertyType.MaturityTime, 90),
            ]
        ),
        (GoodsTypeDef.Craftsman, "has worked", [(GoodsPropertyType.QuickManWorkTime, 40)]),
        (
            GoodsTypeDef.Castle,
            "has grown",
            [
                (GoodsPropertyType.CastleLevel, 3),
                (GoodsPropertyType.CastleExp, 4),
                (GoodsPropertyType.CastleRecvTime, 5),
                (GoodsPropertyType.CastleRecvIntervalTime, 6),
            ]
        ),
        (GoodsTypeDef.Foundation, "has pieces", [(GoodsPropertyType.CastleFoundationPlaceNumber, 2)]),
        (
            GoodsTypeDef.Exhibition,
            "is open",
            [
                (GoodsPropertyType.ExhibitionLevel, 2),
                (GoodsPropertyType.ExhibitionLastRecvTime, 3),
                (GoodsPropertyType.ExhibitionRecvInterval, 4),
                (GoodsPropertyType.HasReward, 1),
            ]
        ),
        (GoodsTypeDef.ExhibitionActiveGoods, "was polished", [(GoodsPropertyType.LastMaintainTime, 77)]),
    ];

    [Fact]
    public void A_saved_item_comes_back_the_same()
    {
        // Each type is first tried as a new item without changes, then the cases of _lives follow.
        // A goods type added to the enum is thus covered without an entry there.
        foreach (var (type, what, changes) in _types.Select(type => (type, "is new", Array.Empty<(int, long)>())).Concat(_lives))
        {
            var entity = New((int)type, new(3, -1));
            foreach (var (property, value) in changes)
                Set(entity, property, value);
            // The rules mark running work as not done.
            if (changes.Any(change => change.Item1 == GoodsPropertyType.StartWorkerTime))
                entity.SetBooleanProperty(GoodsPropertyType.WorkCompleted, false);

            var again = Load(GoodsUtils.ExportServerDataFromGoodsEntity(entity))!;
            // The type and the case lead both lists, so a failure says which item it was although
            // the loop handles them all in one test.
            Assert.Equal([$"{type} {what}", .. Properties(entity)], [$"{type} {what}", .. Properties(again)]);
            Assert.Equal(entity.ExportGoodsDropItems(), again.ExportGoodsDropItems());
            // Index and place are not among the properties and need their own comparison.
            Assert.Equal((entity.GoodsIndex, entity.Location), (again.GoodsIndex, again.Location));
        }
    }

    [Fact]
    public void A_new_item_takes_the_next_index_and_covers_its_cells()
    {
        // The counter holds the last index given out, so the next item gets 1001. The numbers
        // below follow from the order of creation, and an item created in between would shift
        // them.
        GoodsEntity.SetStartIndex(1000);
        Assert.Equal(1001u, New(5).EntityId);
        var item = GoodsUtils.ExportServerDataFromGoodsEntity(New(100, new(3, -1)));
        Assert.Equal(1002u, item.Index);
        // Size 2 at column 3, row -1 covers columns 3 to 4 and rows -1 to 0, listed column by
        // column.
        Assert.Equal(["3_-1", "3_0", "4_-1", "4_0"], item.PosList);
        item.Index = 5;
        Assert.Equal(5u, Load(item)!.GoodsIndex);
        item.Index = 0;
        // An index of 0 counts as none and takes the next from the counter. That it is 1003 shows
        // that loading with index 5 used up no number.
        Assert.Equal(1003u, Load(item)!.GoodsIndex);
    }

    [Fact]
    public void The_fog_and_what_it_holds_decide_what_may_happen_to_an_item()
    {
        var item = New(5);
        Assert.True(item.Movable() && item.Removable() && item.Mergeable() && !item.CanSell());
        item.State = GoodsState.Locked;
        // Locking forbids touching, moving and removing, but a locked item can still be merged as
        // long as it holds no drops.
        Assert.True(!item.Interactive() && !item.Movable() && !item.Removable() && item.Mergeable());
        item.SetGoodsDrop([new(1), new(2)]);
        Assert.False(item.Mergeable());
        // One of two pieces is taken, so the item still holds something; only the second call
        // empties it and allows merging again.
        item.DropItems!.Drop(1);
        Assert.True(item.DropItems.GetRed());
        item.DropItems.Drop(1);
        Assert.True(item.Mergeable());
    }

    [Fact]
    public void Harvests_and_fellings_are_paid_once()
    {
        // Two drop ids of two pieces each; a new crop is ripe.
        var crop = New((int)GoodsTypeDef.FruitTrees);
        Assert.Equal([5, 5, 5, 5], crop.ExportGoodsDropItems());
        crop.DropItems!.Drop(3);
        // Three of four pieces were taken before saving. Loading must bring back the one that is
        // left and not fill the crop anew.
        Assert.Equal([5], Load(GoodsUtils.ExportServerDataFromGoodsEntity(crop))!.ExportGoodsDropItems());

        var tree = New((int)GoodsTypeDef.ResourcesTree);
        tree.SetIntProperty(GoodsPropertyType.WorkTime, 60);
        tree.SetLongProperty(GoodsPropertyType.StartWorkerTime, TestGame.StartTime);
        var saved = GoodsUtils.ExportServerDataFromGoodsEntity(tree);
        // Exactly the work time of 60 passes, so the round is over by the clock when the saved
        // tree is loaded. The item must still come back unfinished and without drops.
        _game.Now += 60;
        // The rules complete the round when the board opens, so that it is counted.
        Assert.Equal((false, false), (Load(saved)!.HasDrops(), Load(saved)!.GetBooleanProperty(GoodsPropertyType.WorkCompleted)));

        // A last round that gave nothing: the tree offers what it leaves behind.
        (saved.MineResource.DigCount, saved.Dropped) = (1, true);
        Assert.True(Load(saved)!.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods));
    }

    [Fact]
    public void One_bad_record_is_one_item_that_is_not_made()
    {
        using var log = new LogRecorder();
        // Goods 12345 has no table row, so a proper place does not help.
        Assert.Null(Load(new() { Id = 12345, PosList = { "0_0" } }));
        // Without positions there is no cell to put the item on; the index 8 appears in the log
        // line so that the record can be found.
        Assert.Null(Load(new() { Id = 5, Index = 8 }));
        // A position needs exactly two numbers, and a third makes it invalid rather than being cut
        // off.
        Assert.Null(Load(new() { Id = 5, PosList = { "1_2_3" } }));
        Assert.Contains("Error Game: Item 8 of goods 5 has no place", log.Lines);
        Assert.Contains("Error Game: Invalid pos format from server: 1_2_3", log.Lines);
    }
}
