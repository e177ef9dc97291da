/*
 * Compares the balance left after a payment, taken from ResourcesSubRefresh, with a threshold.
 */
namespace Hotfix.Game.Modules;

/// <summary>A payment leaves less of a resource than a threshold.</summary>
[UniversalTriggerType(TriggerTypeDef.ResourceLessThan)]
public sealed class UTResourceLessThan(UTAResourceLessThan args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAResourceLessThan, UTRResourceLessThan>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ResourcesSubRefresh];

    /// <summary>
    /// The comparison is strict: with a threshold of 10, 9 matches and 10 does not. Later payments
    /// below the threshold match again.
    /// </summary>
    protected override UTRResourceLessThan? OnHandleEvent(IEvent e) =>
        e.TryGetContext<ResourceConsumedEventContext>(out var used)
        && used.ResourceType == GetTypedArgs().ResourceType
        && used.NewValue < GetTypedArgs().Threshold
            ? new(used.ResourceType, used.NewValue)
            : null;
}
