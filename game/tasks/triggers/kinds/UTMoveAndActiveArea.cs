namespace Hotfix.Game.Modules;

/// <summary>An area opens by itself, so the camera should show it.</summary>
[UniversalTriggerType(TriggerTypeDef.MoveAndActiveArea)]
public sealed class UTMoveAndActiveArea(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRMoveAndActiveArea>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.SceneRemoveFog];

    protected override UTRMoveAndActiveArea? OnHandleEvent(IEvent e) => e.TryGetContext(out int areaId) ? new(areaId) : null;
}
