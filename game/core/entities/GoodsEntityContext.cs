using Clientproto;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Entities;

/// <summary>
/// What an item is made from: its saved record, or a kind of goods and a cell. A record that lacks a part gets that part's defaults.
/// </summary>
public sealed class GoodsEntityContext
{
    public GoodsEntityContext(Item data)
        : this(data.Id)
    {
        Data = data;
        if (data.PosList is [var first, ..] && GoodsUtils.ParsePositionFromServerFormat(first, out int x, out int y))
            Location = new(x, y);
        else
            HasPlace = false;
        Building = data.Building ?? Building;
        CastleFoundation = data.CastleFoundation ?? CastleFoundation;
        Castle = data.Castle ?? Castle;
        Tree = data.Tree ?? Tree;
        FastWorker = data.FastWorker ?? FastWorker;
        MineResource = data.MineResource ?? MineResource;
        Exhibition = data.Exhibition ?? Exhibition;
        Artwork = data.Artwork ?? Artwork;
    }

    public GoodsEntityContext(int goodsId, Cell location)
        : this(goodsId)
    {
        Location = location;
        Tree.Interval = Row?.HarvestTime ?? 0;
        FastWorker.Seconds = FunctionUtils.GetIntValue(FunctionIdDef.QuickCraftsMenWorkTime);
        MineResource.DigCount = GetDigCount();
    }

    private GoodsEntityContext(int goodsId)
    {
        GoodsId = goodsId;
        Row = GoodsUtils.GetGoodsConfig(goodsId);
        Building = new()
        {
            Interval = Row?.MergeTime ?? 0,
            Star = 1,
            Level = 1,
        };
    }

    public int GoodsId { get; }

    /// <summary>Null for goods that the table does not have; no item is made of them.</summary>
    public GoodsConf_Goods_Record? Row { get; }
    public Cell Location { get; }

    /// <summary>False for a record whose place is missing or cannot be read.</summary>
    public bool HasPlace { get; } = true;

    /// <summary>Null for a new item.</summary>
    public Item? Data { get; }

    public ItemBuilding Building { get; }
    public ItemCastleFoundation CastleFoundation { get; } = new();
    public ItemCastle Castle { get; } = new() { Stage = 1 };
    public ItemTree Tree { get; } = new();
    public ItemFastWorker FastWorker { get; } = new();
    public ItemMineResource MineResource { get; } = new() { Star = 1, Level = 1 };
    public ItemExhibition Exhibition { get; } = new();
    public ItemArtwork Artwork { get; } = new();

    public static bool IsBuilding(GoodsTypeDef goodsType) => goodsType is GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding;

    private int GetDigCount() =>
        Row is { GoodType: (int)GoodsTypeDef.Ore }
            ? GoodsUtils.GetMineralStarRecode(GoodsId, 1, 1)?.MiningTimes ?? 0
            : Row?.FellingTimes ?? 0;
}
