/*
 * Turns a ResourcesSubRefresh event into a result with the resource type and the amount of that
 * change.
 */
namespace Hotfix.Game.Modules;

/// <summary>The player spends a resource.</summary>
[UniversalTriggerType(TriggerTypeDef.ConsumeResource)]
public sealed class UTConsumeResource(UTAConsumeResource args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAConsumeResource, UTRConsumeResource>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ResourcesSubRefresh];

    /// <summary>
    /// The balance left plays no part here; UTResourceLessThan tests that on the same event.
    /// </summary>
    protected override UTRConsumeResource? OnHandleEvent(IEvent e) =>
        e.TryGetContext<ResourceConsumedEventContext>(out var used) && used.ResourceType == GetTypedArgs().ResourceType
            ? new(used.ResourceType, used.DeltaValue)
            : null;
}
