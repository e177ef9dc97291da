/*
 * Hands on the task id from MainTaskFinished without any filter, so a listener that cares about
 * one task must look at the id in the result.
 */
namespace Hotfix.Game.Modules;

/// <summary>Any main task is finished.</summary>
[UniversalTriggerType(TriggerTypeDef.FinishMainTask)]
public sealed class UTFinishMainTask(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRFinishMainTask>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.MainTaskFinished];

    protected override UTRFinishMainTask? OnHandleEvent(IEvent e) => e.TryGetContext(out int taskId) ? new(taskId) : null;
}
