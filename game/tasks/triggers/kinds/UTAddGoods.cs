namespace Hotfix.Game.Modules;

/// <summary>An item that is neither locked nor under fog comes onto the board.</summary>
[UniversalTriggerType(TriggerTypeDef.AddGoods)]
public sealed class UTAddGoods(UTAAddGoods args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAAddGoods, UTRAddGoods>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsAdd];

    protected override UTRAddGoods? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out ulong entityId)
        && GoodsModule.GetGoods(entityId) is { State: GoodsState.Normal, GoodsId: var goodsId }
        && IsWanted(GetTypedArgs().GoodId, goodsId)
            ? new(goodsId)
            : null;
}
