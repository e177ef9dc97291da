/*
 * Answers GoodsResourcesCollected by looking up the collected entity and comparing its resource
 * with the wanted type.
 */
namespace Hotfix.Game.Modules;

/// <summary>An item is collected for its resource.</summary>
[UniversalTriggerType(TriggerTypeDef.CollectResources)]
public sealed class UTCollectResources(UTACollectResources args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTACollectResources, UTRCollectResources>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsResourcesCollected];

    /// <summary>
    /// Only the first resource of the list is tested and reported; an empty list gives null.
    /// ResourceType.None accepts any type. The entity must still be found by GetGoods when the
    /// event arrives.
    /// </summary>
    protected override UTRCollectResources? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsResourcesCollectedEventContext>(out var collected)
        && collected.ResourcesContext is [var first, ..]
        && GoodsModule.GetGoods(collected.GoodsEntityId) is { } item
        && (GetTypedArgs().ResourceType == ResourceType.None || GetTypedArgs().ResourceType == first.ResourceType)
            ? new(item.GoodsId, first.ResourceType, first.ResourcesCount)
            : null;
}
