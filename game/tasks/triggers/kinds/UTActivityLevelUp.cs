/*
 * Fires for any festival and any step, and passes both numbers on for the handler to judge.
 */
namespace Hotfix.Game.Modules;

/// <summary>A festival reaches a step.</summary>
[UniversalTriggerType(TriggerTypeDef.ActivityLevelUp)]
public sealed class UTActivityLevelUp(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRActivityLevelUp>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ActivityLevelUp];

    /// <summary>
    /// The context must be a tuple of two ints; the element names play no part in the match.
    /// </summary>
    protected override UTRActivityLevelUp? OnHandleEvent(IEvent e) =>
        e.TryGetContext<(int ActId, int Level)>(out var change) ? new(change.ActId, change.Level) : null;
}
