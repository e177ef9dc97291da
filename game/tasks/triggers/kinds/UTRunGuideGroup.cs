/*
 * Reports the group id from a RunGuideGroup event if it is wanted; it only signals the request and
 * does not start the lesson itself.
 */
namespace Hotfix.Game.Modules;

/// <summary>A lesson is asked to start.</summary>
[UniversalTriggerType(TriggerTypeDef.RunGuideGroup)]
public sealed class UTRunGuideGroup(UTARunGuide args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTARunGuide, UTRRunGuideGroup>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.RunGuideGroup];

    protected override UTRRunGuideGroup? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out int groupId) && IsWanted(GetTypedArgs().GuideGroupId, groupId) ? new(groupId) : null;
}
