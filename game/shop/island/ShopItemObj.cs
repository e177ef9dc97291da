using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.ShopConf;

namespace Hotfix.Game.Modules;

/// <summary>One offer of an island's shop: its row, and what has happened to it since the last restock.</summary>
public sealed class ShopItemObj(ShopConf_Shop_Record row) : IComparable<ShopItemObj>
{
    /// <summary>The diamonds paid and the coins bought, on the copy that the exchange dialog makes.</summary>
    private readonly (int Diamonds, int Coins)? _exchange;

    /// <summary>A copy of an offer with a coin price, for buying it by exchanging diamonds for the missing coins.</summary>
    public ShopItemObj(ShopItemObj offer, int diamonds, int coins)
        : this(offer.Row)
    {
        (RewardItem, Desc, BuyTimes, IsAreaOpen) = (offer.RewardItem, offer.Desc, offer.BuyTimes, offer.IsAreaOpen);
        (_exchange, Gap) = ((diamonds, coins), coins - offer.CostNum);
    }

    public bool IsExchange => _exchange != null;

    /// <summary>On an exchange copy: the coins bought minus the coin price. Negative when the player's own coins pay a part.</summary>
    public int Gap { get; }

    public int ShopId => row.Id;
    public ShopType ShopPageType => (ShopType)row.Type;
    public ShopItemCostType CostType => (ShopItemCostType)row.ConsumeType;
    public int CostNum => _exchange?.Diamonds ?? (IsFreeOnce ? 0 : row.ConsumeNum);

    /// <summary>How many one purchase gives; coins on the coin page.</summary>
    public int GetNumOnce => _exchange?.Coins ?? row.Amount;

    /// <summary>The album tab from which its goods are drawn; 0 for fixed goods.</summary>
    public int Refresh => row.Refresh;
    public int LimitArea => row.LimitArea;

    /// <summary>The offer is shown only after these goods are discovered.</summary>
    public int LimitItemId => row.LimitItemId;

    /// <summary>The offer is shown only until these goods are discovered.</summary>
    public int Hide => row.Hide;
    public string LockDescId => row.Text;

    /// <summary>The bonus energy during a shop activity; an exchange gives none.</summary>
    public int Energy => IsExchange ? 0 : row.Energy;

    /// <summary>The lesson group until whose end the offer is free, or 0.</summary>
    public int Guide => row.Guide;
    public int OriginalNum => row.Frequency;

    /// <summary>The goods id; 0 for coins and for random goods that are not drawn yet.</summary>
    public int RewardItem { get; set; } = row.RewardItem;

    /// <summary>The text id of the description.</summary>
    public string Desc { get; set; } = row.Hint;
    public int BuyTimes { get; set; }
    public bool IsAreaOpen { get; set; }
    public bool IsFreeOnce { get; set; }

    public int LeftNum => OriginalNum - BuyTimes;

    /// <summary>The text id of the name. Goods that differ from the row's use their own name.</summary>
    public string ItemName => RewardItem == row.RewardItem ? row.Describe : GoodsUtils.GetGoodsConfig(RewardItem)?.Name ?? row.Describe;
    public string Path => IsCoin ? PathDef.ShopSpriteDir + row.Icon : GoodsUtils.GetGoodsResourcesPath(RewardItem);

    public ShopItemType CommodityType =>
        IsCoin || RewardItem < 1 ? ShopItemType.Coin
        : CostNum < 1 ? ShopItemType.FreeGift
        : GoodsUtils.GetGoodsType(RewardItem) switch
        {
            GoodsTypeDef.TreasureBox => ShopItemType.TreasureBox,
            GoodsTypeDef.SeedsPackage => ShopItemType.TreasureBag,
            _ => ShopItemType.Normal,
        };

    /// <summary>Coins never sell out.</summary>
    public ShopItemStateType StateType =>
        !IsAreaOpen ? ShopItemStateType.AreaLocked
        : IsCoin || LeftNum > 0 ? ShopItemStateType.Normal
        : ShopItemStateType.NumLocked;

    public bool IsWand => RewardItem > 0 && GoodsUtils.GetGoodsType(RewardItem) == GoodsTypeDef.MagicWand;

    /// <summary>A box with nothing of its own but keepsakes.</summary>
    public bool IsKeepsakeBox =>
        GameTables.Reader.TryGetRecord<ResourcesConf_Box_Record>("BoxId", RewardItem, out var box) && box is { HeroReward: > 0, Reward: 0 };

    public bool IsGiftWaiting => CommodityType == ShopItemType.FreeGift && StateType == ShopItemStateType.Normal;

    private ShopConf_Shop_Record Row => row;
    private bool IsCoin => ShopPageType == ShopType.Coin;

    /// <summary>Waiting gifts first, locked offers last, else by id.</summary>
    public int CompareTo(ShopItemObj? other) =>
        (!IsAreaOpen, !IsGiftWaiting, ShopId).CompareTo((!other!.IsAreaOpen, !other.IsGiftWaiting, other.ShopId));

    /// <summary>The localized text that names the area which unlocks the offer.</summary>
    public string GetLockText() =>
        string.IsNullOrWhiteSpace(LockDescId) ? "" : LocalizationUtils.GetLocalizedText(LockDescId, GetAreaName(LimitArea));

    /// <summary>The name of an area of the current island, or its id when the area is unknown.</summary>
    public static string GetAreaName(int areaId) =>
        HotfixApp.GetModule<AreaModule>().GetArea(areaId) is { } area
            ? LocalizationUtils.GetLocalizedText(area.AreaName.Split('|')[^1])
            : areaId.ToString();
}
