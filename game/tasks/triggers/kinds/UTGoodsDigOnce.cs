/*
 * Answers GoodsDigOnceCompleted and reports the goods id of the mine if IsWanted accepts it;
 * single digs are reported, with no running count kept here.
 */
namespace Hotfix.Game.Modules;

/// <summary>One dig in a mine ends.</summary>
[UniversalTriggerType(TriggerTypeDef.GoodsDigOnce)]
public sealed class UTGoodsDigOnce(UTAGoodsDigOnce args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAGoodsDigOnce, UTRGoodsDigOnce>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsDigOnceCompleted];

    protected override UTRGoodsDigOnce? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
