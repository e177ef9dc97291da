/*
 * Fires on an AreaActivated event that carries an Area, compares nothing with its args, and hands
 * the area's id to the handler.
 */
namespace Hotfix.Game.Modules;

/// <summary>The fog of any area is lifted.</summary>
[UniversalTriggerType(TriggerTypeDef.ActiveAnyArea)]
public sealed class UTActiveAnyArea(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRActiveAnyArea>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.AreaActivated];

    protected override UTRActiveAnyArea? OnHandleEvent(IEvent e) => e.TryGetContext<Area>(out var area) ? new(area.Id) : null;
}
