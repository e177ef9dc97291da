/*
 * Compares the goods id of the harvested entity in GoodsHarvest with the GoodsId argument and
 * reports it, or gives null if it is not wanted.
 */
namespace Hotfix.Game.Modules;

/// <summary>A crop is harvested.</summary>
[UniversalTriggerType(TriggerTypeDef.HarvestGoods)]
public sealed class UTHarvestGoods(UTAHarvestGoods args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAHarvestGoods, UTRHarvestGoods>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsHarvest];

    protected override UTRHarvestGoods? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
