namespace Hotfix.Game.Modules;

/// <summary>A festival is over. Also tested on entering an island, for one that ended in the meantime.</summary>
[UniversalTriggerType(TriggerTypeDef.ActivityOver)]
public sealed class UTActivityOver(UTAActivityOver args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAActivityOver, UTRActivityOver>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ActivityRefresh, EventIdDef.AfterEnterScene];

    protected override UTRActivityOver? OnHandleEvent(IEvent e) =>
        GetTypedArgs() is { ActId: var actId }
        && (e.GetEventID() != (int)EventIdDef.ActivityRefresh || !e.TryGetContext(out int refreshed) || refreshed == actId)
        && GetModule<ActivityModule>().ActDic.GetValueOrDefault(actId) is { State: ActivityStateType.Over } activity
            ? new(actId, activity.ActType)
            : null;
}
