/*
 * Passes on the group id that the CompleteGuideGroup event carries, provided IsWanted accepts it
 * for the CompleteGuideGroupId argument; otherwise the result is null.
 */
namespace Hotfix.Game.Modules;

/// <summary>A lesson ends.</summary>
[UniversalTriggerType(TriggerTypeDef.CompleteGuideGroup)]
public sealed class UTCompleteGuideGroup(UTACompleteGuideGroup args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTACompleteGuideGroup, UTRCompleteGuideGroup>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.CompleteGuideGroup];

    protected override UTRCompleteGuideGroup? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out int groupId) && IsWanted(GetTypedArgs().CompleteGuideGroupId, groupId) ? new(groupId) : null;
}
