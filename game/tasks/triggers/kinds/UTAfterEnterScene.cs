/*
 * Reads the id of the entered scene from the AfterEnterScene event and reports it if IsWanted
 * accepts it for the SceneId argument.
 */
namespace Hotfix.Game.Modules;

/// <summary>The player has arrived on an island.</summary>
[UniversalTriggerType(TriggerTypeDef.AfterEnterScene)]
public sealed class UTAfterEnterScene(UTAAfterEnterScene args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAAfterEnterScene, UTRAfterEnterScene>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.AfterEnterScene];

    /// <summary>
    /// Returns null when the event carries no int.
    /// </summary>
    protected override UTRAfterEnterScene? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out int sceneId) && IsWanted(GetTypedArgs().SceneId, sceneId) ? new(sceneId) : null;
}
