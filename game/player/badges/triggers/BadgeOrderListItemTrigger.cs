namespace Hotfix.Game.Modules;

/// <summary>Is 1 while this order can be cooked.</summary>
public sealed class BadgeOrderListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int OrderId => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() =>
        [
            EventIdDef.AfterEnterScene,
            EventIdDef.SceneLevelChange, // a level may raise what a dish takes
            EventIdDef.OrderStateChanged,
            EventIdDef.PlaceOrderSuccess,
            EventIdDef.OrderMaterialRefresh,
        ];

    protected override int GetValue() =>
        GetModule<OrderModule>() is var orders && orders.GetOrderById(OrderId) is { Recipe: not 0 } && orders.IsCanCooking(OrderId) ? 1 : 0;
}
