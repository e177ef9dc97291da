namespace Hotfix.Game.Modules;

/// <summary>An island reaches a level. One gain can lift it by several levels, so a level that is passed counts too.</summary>
[UniversalTriggerType(TriggerTypeDef.SceneLevelUp)]
public sealed class UTSceneLevelUp(UTASceneLevelUp args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTASceneLevelUp, UTRSceneLevelUp>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.SceneLevelChange];

    protected override UTRSceneLevelUp? OnHandleEvent(IEvent e) =>
        e.TryGetContext<(int SceneId, int Level, int OldLevel)>(out var change)
        && IsWanted(GetTypedArgs().SceneId, change.SceneId)
        && (GetTypedArgs().Level == 0 || change.OldLevel < GetTypedArgs().Level && GetTypedArgs().Level <= change.Level)
            ? new(change.OldLevel, change.Level)
            : null;
}
