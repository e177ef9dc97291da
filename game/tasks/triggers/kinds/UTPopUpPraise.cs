/*
 * Passes on the id from PopUpPraiseDialog unfiltered; whoever raises that event decides when to
 * ask, since no condition is tested here.
 */
namespace Hotfix.Game.Modules;

/// <summary>It is time to ask for a rating.</summary>
[UniversalTriggerType(TriggerTypeDef.PopUpPraise)]
public sealed class UTPopUpPraise(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRPopUpPraise>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.PopUpPraiseDialog];

    protected override UTRPopUpPraise? OnHandleEvent(IEvent e) => e.TryGetContext(out int praiseId) ? new(praiseId) : null;
}
