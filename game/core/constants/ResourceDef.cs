/*
 * Maps resource types to icon file names for a read-only lookup. None, Item, Level, Stars and
 * ExpBook have no entry, so reading them through the indexer throws KeyNotFoundException; look up
 * with TryGetValue where the type may be one of these. Activity and CastleExp share one picture.
 */
namespace Hotfix.Common.Constant;

public static class ResourceDef
{
    /// <summary>Files below <see cref="PathDef.UICommonDir"/>. Some resources have no icon.</summary>
    public static readonly IReadOnlyDictionary<ResourceType, string> ResourceIcons = new Dictionary<ResourceType, string>
    {
        [ResourceType.Exp] = "Experience.png",
        [ResourceType.Gold] = "Coin.png",
        [ResourceType.Diamond] = "Diamond.png",
        [ResourceType.Power] = "Energy.png",
        [ResourceType.Worker] = "HomeCurrency7.png",
        [ResourceType.Key] = "Worker.png",
        [ResourceType.Activity] = "ActivityStar.png",
        [ResourceType.CastleExp] = "ActivityStar.png",
        [ResourceType.MaintainScore] = "CopyIcon11.png",
        [ResourceType.ActivityPower] = "Energy1.png",
        [ResourceType.TicketLow] = "TicketLow.png",
        [ResourceType.TicketMiddle] = "TicketMiddle.png",
        [ResourceType.TicketHigh] = "TicketHigh.png",
        [ResourceType.NoAds] = "NoAdsIcon.png",
    };
}
