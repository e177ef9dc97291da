/*
 * Fires on AreaActivated only when the event's area has exactly the id in the args.
 */
namespace Hotfix.Game.Modules;

/// <summary>The fog of a given area is lifted.</summary>
[UniversalTriggerType(TriggerTypeDef.ActiveSpecifiedArea)]
public sealed class UTActiveSpecifiedArea(UTAActiveSpecifiedArea args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAActiveSpecifiedArea, UTRActiveSpecifiedArea>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.AreaActivated];

    /// <summary>
    /// The id is read only after the context proves to be an Area; with AreaId 4, area 5 gives
    /// null.
    /// </summary>
    protected override UTRActiveSpecifiedArea? OnHandleEvent(IEvent e) =>
        e.TryGetContext<Area>(out var area) && area.Id == GetTypedArgs().AreaId ? new(area.Id) : null;
}
