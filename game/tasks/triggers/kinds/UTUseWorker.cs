/*
 * Reads the worker from WorkerUse and reports its id if it is wanted; the result does not say
 * which job it is.
 */
namespace Hotfix.Game.Modules;

/// <summary>A worker starts a job.</summary>
[UniversalTriggerType(TriggerTypeDef.UseWorker)]
public sealed class UTUseWorker(UTAUseWorker args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAUseWorker, UTRUseWorker>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.WorkerUse];

    protected override UTRUseWorker? OnHandleEvent(IEvent e) =>
        e.TryGetContext<Worker>(out var worker) && IsWanted(GetTypedArgs().WorkerId, worker.Id) ? new(worker.Id) : null;
}
