/*
 * Matches the goods id of the collected entity against the GoodsId argument and reports that id,
 * so results name the kind of goods, not the single entity.
 */
namespace Hotfix.Game.Modules;

/// <summary>A material is collected.</summary>
[UniversalTriggerType(TriggerTypeDef.CollectMaterials)]
public sealed class UTCollectMaterials(UTACollectMaterials args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTACollectMaterials, UTRCollectMaterials>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsMaterialsCollected];

    protected override UTRCollectMaterials? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
