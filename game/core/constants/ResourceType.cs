/*
 * Numbers the resources that icons and rewards refer to; None is the default value and what
 * Reward.GetResourceType falls back to.
 */
namespace Hotfix.Common.Constant;

public enum ResourceType
{
    None = 0,
    Diamond = 1,
    Gold = 2,
    Item = 3,
    Exp = 4,
    Level = 5,
    Stars = 6,
    Power = 7,
    Worker = 8,
    Key = 9,
    Activity = 10,
    ExpBook = 11,
    CastleExp = 12,
    MaintainScore = 13,
    ActivityPower = 14,
    TicketLow = 15,
    TicketMiddle = 16,
    TicketHigh = 17,
    NoAds = 18,
}
