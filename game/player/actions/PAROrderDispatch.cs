/*
 * Holds the order's details until serialization, when ParseOrders converts them for the
 * DispatchOrder part of the action message.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records a new order.</summary>
public sealed class PAROrderDispatch : PlayerActionRecord
{
    public OrderDetails? Details { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.DispatchOrder;

    public override void Reset() => Details = null;

    protected override void OnSerialize(Clientproto.Action action) => action.DispatchOrder = new() { Order = ParseOrders(Details) };
}
