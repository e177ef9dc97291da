namespace Hotfix.Common.Constant;

/// <summary>The first number of each part of a reward text.</summary>
public enum RewardTypeDef
{
    None = 0,
    Diamond = 1,
    Gold = 2,
    Goods = 3,
    Power = 4,
    ActivityPower = 5,
    TicketLow = 6,
    TicketMiddle = 7,
    TicketHigh = 8,
}
