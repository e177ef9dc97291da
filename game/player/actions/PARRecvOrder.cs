/*
 * Hands an order and a food item to the base Serialize as the RecvOrder payload.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a finished dish.</summary>
public sealed class PARRecvOrder : PlayerActionRecord
{
    public OrderDetails? Details { get; set; }
    public Item? AddFoodItem { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.RecvOrder;

    public override void Reset()
    {
        Details = null;
        AddFoodItem = null;
    }

    /// <summary>
    /// ParseOrders exports the details anew on each call and zeroes DropLeftTimes; null details
    /// give a null order.
    /// </summary>
    protected override void OnSerialize(Clientproto.Action action) =>
        action.RecvOrder = new() { Order = ParseOrders(Details), Item = AddFoodItem };
}
