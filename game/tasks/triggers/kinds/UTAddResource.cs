/*
 * Turns a ResourcesAddRefresh event into a result with the resource type and the amount of that
 * one change, or into null when the type differs.
 */
namespace Hotfix.Game.Modules;

/// <summary>The player gains a resource.</summary>
[UniversalTriggerType(TriggerTypeDef.AddResource)]
public sealed class UTAddResource(UTAAddResource args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAAddResource, UTRAddResource>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ResourcesAddRefresh];

    /// <summary>
    /// The type must be equal to the argument; no value here stands for any resource.
    /// </summary>
    protected override UTRAddResource? OnHandleEvent(IEvent e) =>
        e.TryGetContext<ResourceAddedEventContext>(out var added) && added.ResourceType == GetTypedArgs().ResourceType
            ? new(added.ResourceType, added.DeltaValue)
            : null;
}
