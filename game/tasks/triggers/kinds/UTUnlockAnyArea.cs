/*
 * Reports the id of the area in AreaUnlocked without a filter; UTUnlockSpecifiedArea answers the
 * same event for one area only.
 */
namespace Hotfix.Game.Modules;

/// <summary>Any area is unlocked.</summary>
[UniversalTriggerType(TriggerTypeDef.UnlockAnyArea)]
public sealed class UTUnlockAnyArea(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRUnlockAnyArea>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.AreaUnlocked];

    protected override UTRUnlockAnyArea? OnHandleEvent(IEvent e) => e.TryGetContext<Area>(out var area) ? new(area.Id) : null;
}
