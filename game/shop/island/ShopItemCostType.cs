/*
 * Names the currency of a price. ShopItemObj casts the row's ConsumeType to it, so the numbers
 * must match the table.
 */
namespace Hotfix.Common.Constant;

public enum ShopItemCostType
{
    Diamond = 1,
    Coin = 2,
    TicketLow = 3,
    TicketMiddle = 4,
    TicketHigh = 5,
}
