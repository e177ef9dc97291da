/*
 * Looks up the festival named by ActivityRefresh and reports its id and type while its state is
 * Open.
 */
namespace Hotfix.Game.Modules;

/// <summary>A festival is open.</summary>
[UniversalTriggerType(TriggerTypeDef.OpenActivity)]
public sealed class UTOpenActivity(UTAOpenActivity args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAOpenActivity, UTROpenActivity>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ActivityRefresh];

    /// <summary>
    /// The event only says that something changed, so the state is read from ActDic; an id missing
    /// there gives null.
    /// </summary>
    protected override UTROpenActivity? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out int actId)
        && GetModule<ActivityModule>().ActDic.GetValueOrDefault(actId) is { State: ActivityStateType.Open } activity
        && GetTypedArgs().Matches(actId, activity.ActType)
            ? new(actId, activity.ActType)
            : null;
}
