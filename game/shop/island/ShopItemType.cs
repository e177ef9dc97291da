namespace Hotfix.Common.Constant;

/// <summary>The kind of an offer of the shop.</summary>
public enum ShopItemType
{
    Coin,
    TreasureBag,
    TreasureBox,
    FreeGift,
    Normal,
}
