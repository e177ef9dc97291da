/*
 * Supplies the starting values of an item, whether it comes from a saved record or is new. Both
 * public constructors first run the private one, which looks up the table row, and only the one
 * for a record sets Data. The value properties are computed at each read: a saved part wins, and
 * without it a fixed default or a table value counts. Some table values go only to new items,
 * those with a null Data.
 */
using Clientproto;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Entities;

/// <summary>The input for creating an item: its saved record, or a goods id and a cell. Parts that a record lacks get defaults.</summary>
public sealed class GoodsEntityContext
{
    public GoodsEntityContext(Item data)
        : this(data.Id)
    {
        Data = data;
        // Only the first entry of PosList is read. If that fails, Location keeps its default
        // value, so check HasPlace before using Location.
        if (data.PosList is [var first, ..] && GoodsUtils.ParsePositionFromServerFormat(first, out int x, out int y))
            Location = new(x, y);
        else
            HasPlace = false;
    }

    public GoodsEntityContext(int goodsId, Cell location)
        : this(goodsId)
    {
        Location = location;
    }

    private GoodsEntityContext(int goodsId)
    {
        GoodsId = goodsId;
        Row = GoodsUtils.GetGoodsConfig(goodsId);
    }

    public int GoodsId { get; }

    /// <summary>Null for goods that the table does not have; no item is made of them.</summary>
    public GoodsConf_Goods_Record? Row { get; }
    public Cell Location { get; }

    /// <summary>False for a record whose place is missing or cannot be read.</summary>
    public bool HasPlace { get; } = true;

    /// <summary>Null for a new item.</summary>
    public Item? Data { get; }

    /// <summary>
    /// Past brings a time ahead of the server's clock back to now, as for the other saved times
    /// below.
    /// </summary>
    public long BuildingTime => ServerClock.Past(Data?.Building?.BuildTime ?? 0);
    /// <summary>
    /// A saved interval counts even when it is 0, since ?? passes over null only. Without a
    /// building part, MergeTime applies to old records as well as new items.
    /// </summary>
    public int Interval => Data?.Building?.Interval ?? Row?.MergeTime ?? 0;
    public EmBuildingStatus Status => Data?.Building?.Status ?? EmBuildingStatus.BuildingStatusNormal;
    public int Star => Data?.Building?.Star ?? 1;
    public int Level => Data?.Building?.Level ?? 1;
    public int CastleFoundationPalaceCount => Data?.CastleFoundation?.Num ?? 0;
    public long CastleRecvTime => ServerClock.Past(Data?.Castle?.RecvTime ?? 0);
    public int CastleLevel => Data?.Castle?.Stage ?? 1;
    public int CastleExp => Data?.Castle?.Exp ?? 0;
    public int CastProductInterval => Data?.Castle?.Interval ?? 0;
    public long MaturityStartTimes => ServerClock.Past(Data?.Tree?.LastCollectTime ?? 0);
    /// <summary>
    /// A record without a tree part gives 0; only a new item takes HarvestTime from its row.
    /// </summary>
    public int MaturityTime => Data?.Tree?.Interval ?? (IsNew ? Row?.HarvestTime ?? 0 : 0);
    public int HarvestTimes => Data?.Tree?.CollectTimes ?? 0;
    public int CraftsmenTime => Data?.FastWorker?.Seconds ?? (IsNew ? FunctionUtils.GetIntValue(FunctionIdDef.QuickCraftsMenWorkTime) : 0);
    public int OreStar => Data?.MineResource?.Star ?? 1;
    public int OreLevel => Data?.MineResource?.Level ?? 1;
    /// <summary>
    /// A saved 0 stays 0, so an item with no rounds left is not refilled when it loads.
    /// </summary>
    public int DigCount => Data?.MineResource?.DigCount ?? (IsNew ? GetDigCount() : 0);
    public long DigStartTime => ServerClock.Past(Data?.MineResource?.StartTime ?? 0);
    public int DigNeedTime => Data?.MineResource?.NeedTime ?? 0;
    public EmMineStatus MineStatus => Data?.MineResource?.Status ?? (IsNew ? EmMineStatus.StatusNormal : EmMineStatus.StatusMin);
    public int ExhibitionLevel => Data?.Exhibition?.Level ?? 0;
    public long ExhibitionLastRecvTime => ServerClock.Past(Data?.Exhibition?.RecvTime ?? 0);
    public int ExhibitionInterval => Data?.Exhibition?.Interval ?? 0;
    public int HasReward => Data?.Exhibition?.HasReward ?? 0;
    public long LastMaintainTime => ServerClock.Past(Data?.Artwork?.MaintainTime ?? 0);

    private bool IsNew => Data == null;

    public static bool IsBuilding(GoodsTypeDef goodsType) => goodsType is GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding;

    /// <summary>
    /// Ore is looked up with 1 and 1, matching the defaults of OreStar and OreLevel. A missing row
    /// gives 0 rounds.
    /// </summary>
    private int GetDigCount() =>
        Row is { GoodType: (int)GoodsTypeDef.Ore }
            ? GoodsUtils.GetMineralStarRecode(GoodsId, 1, 1)?.MiningTimes ?? 0
            : Row?.FellingTimes ?? 0;
}
