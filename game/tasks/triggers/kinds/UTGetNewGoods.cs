/*
 * Resolves the entity id in HandBookUnlockNewGoods to a goods id and reports that if it is wanted.
 */
namespace Hotfix.Game.Modules;

/// <summary>The album gets goods that it did not have.</summary>
[UniversalTriggerType(TriggerTypeDef.GetNewGoods)]
public sealed class UTGetNewGoods(UTAGetNewGoods args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAGetNewGoods, UTRGetNewGoods>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.HandBookUnlockNewGoods];

    /// <summary>
    /// The event carries an entity id, not a goods id, so an entity that GetGoods cannot find gives
    /// null.
    /// </summary>
    protected override UTRGetNewGoods? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out ulong entityId)
        && GoodsModule.GetGoods(entityId) is { GoodsId: var goodsId }
        && IsWanted(GetTypedArgs().GoodsId, goodsId)
            ? new(goodsId)
            : null;
}
