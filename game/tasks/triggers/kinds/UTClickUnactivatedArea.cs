namespace Hotfix.Game.Modules;

/// <summary>The player taps an area that is unlocked but still under fog.</summary>
[UniversalTriggerType(TriggerTypeDef.ClickUnactivatedArea)]
public sealed class UTClickUnactivatedArea(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRClickUnactivatedArea>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ClickUnactivatedArea];

    protected override UTRClickUnactivatedArea? OnHandleEvent(IEvent e) => e.TryGetContext<Area>(out var area) ? new(area.Id) : null;
}
