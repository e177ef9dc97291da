namespace Hotfix.Game.Modules;

/// <summary>Builds a badge for each order.</summary>
public sealed class BTOrderListItemBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.OrderListItem;

    protected override Type GetBadgeTriggerType() => typeof(BadgeOrderListItemTrigger);

    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.OrderLoadSuccess, EventIdDef.OrderStateChanged, EventIdDef.PlaceOrderSuccess];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts() => ContextsOf(GetModule<OrderModule>().GetAllOrderIds());
}
