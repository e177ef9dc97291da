/*
 * Reports a finished building with the goods id before and after, read from GoodsBuildCompleted.
 */
namespace Hotfix.Game.Modules;

/// <summary>A building is finished.</summary>
[UniversalTriggerType(TriggerTypeDef.CompleteBuildGoods)]
public sealed class UTCompleteBuildGoods(UTACompleteBuildGoods args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTACompleteBuildGoods, UTRCompleteBuildGoods>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsBuildCompleted];

    /// <summary>
    /// The filter tests the new goods, whose id comes from the live entity, so that entity must
    /// exist by then. The previous id is only passed on.
    /// </summary>
    protected override UTRCompleteBuildGoods? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsBuildCompleteEventContext>(out var built)
        && GoodsModule.GetGoods(built.NewGoodsEntityId) is { GoodsId: var goodsId }
        && IsWanted(GetTypedArgs().GoodsId, goodsId)
            ? new(built.PrevGoodsId, goodsId)
            : null;
}
