/*
 * Checks the list of task ids in GetNewMainTask for the wanted one.
 */
namespace Hotfix.Game.Modules;

/// <summary>New main tasks are handed out.</summary>
[UniversalTriggerType(TriggerTypeDef.GetMainTask)]
public sealed class UTGetMainTask(UTAGetMainTask args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAGetMainTask, UTRGetMainTask>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GetNewMainTask];

    /// <summary>
    /// A TaskId of 0 accepts any list that is not empty. The result holds the whole list: TaskId 5
    /// with [3, 5] reports both.
    /// </summary>
    protected override UTRGetMainTask? OnHandleEvent(IEvent e) =>
        e.TryGetContext<IReadOnlyList<int>>(out var taskIds)
        && taskIds.Count > 0
        && (GetTypedArgs().TaskId == 0 || taskIds.Contains(GetTypedArgs().TaskId))
            ? new(taskIds)
            : null;
}
