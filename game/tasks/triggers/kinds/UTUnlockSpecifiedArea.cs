/*
 * Compares the area in AreaUnlocked with the AreaId argument directly.
 */
namespace Hotfix.Game.Modules;

/// <summary>A given area is unlocked.</summary>
[UniversalTriggerType(TriggerTypeDef.UnlockSpecifiedArea)]
public sealed class UTUnlockSpecifiedArea(UTAUnlockSpecifiedArea args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAUnlockSpecifiedArea, UTRUnlockSpecifiedArea>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.AreaUnlocked];

    /// <summary>
    /// There is no wildcard: an AreaId of 0 matches only an area whose id is 0.
    /// </summary>
    protected override UTRUnlockSpecifiedArea? OnHandleEvent(IEvent e) =>
        e.TryGetContext<Area>(out var area) && area.Id == GetTypedArgs().AreaId ? new(area.Id) : null;
}
