namespace Hotfix.Common.Constant;

/// <summary>What a player can get for watching a video.</summary>
public enum AdvertisingType
{
    BuildAd = 0,
    PowerAd = 1,
    ActivityPowerAd = 2,
    MaterialAd = 3,
    CastleAd = 4,
    ExhibitionAd = 5,
    ShopAd = 6,
    BottleAd = 7,
}
