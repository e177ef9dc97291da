/*
 * Turns task rows into event triggers and reports counted amounts to a callback. Add maps the
 * row's type to a trigger with arguments, registers a synchronous handler and keeps the returned
 * trigger under the task's id, because Remove and Clear need it to unregister. When a trigger
 * fires, its handler checks the player's scene and derives the amount from the trigger's result.
 * Main tasks, goals and other kinds share one mapping, in which some types count for a single kind
 * only.
 */
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// The progress triggers of one task module, by task id. Their handlers are synchronous: in the asynchronous queue, progress would wait
/// behind an open dialog and be dropped when the player travels or closes the game.
/// </summary>
internal sealed class TaskCounters
{
    /// <summary>
    /// Holds only tasks that have a registered trigger, at most one per id. Dropping an entry
    /// without RemoveTrigger would leave its handler registered with no way to reach it.
    /// </summary>
    private readonly Dictionary<int, IUniversalTrigger> _triggers = [];

    private static UniversalTriggerModule Triggers => HotfixApp.GetModule<UniversalTriggerModule>();

    /// <summary>Reports the amount of every action that the task asks for, as long as the player is on the task's island.</summary>
    public void Add(TaskConf_task_Record task, Action<int> count)
    {
        // Adding a task twice would otherwise count each event twice. As this comes before the
        // mapping, a row that no longer maps to a trigger also loses its old one.
        Remove(task.Id);
        // The pattern fails only on null, which means that no event counts this task. It is then
        // not stored, and Contains stays false for it.
        if (GetTrigger(task) is not var (type, args))
            return;
        _triggers[task.Id] = Triggers.AddTrigger(
            type,
            args,
            trigger =>
            {
                // The scene is checked when the event fires, not when the task is added, so the
                // trigger can stay registered while the player travels. For a task on scene 2, an
                // event on scene 1 counts nothing, and counting resumes on return.
                if (HotfixApp.GetModule<SceneModule>().CurrentSceneId == task.Scene)
                    count(GetAmount(task, trigger));
            }
        );
    }

    public bool Contains(int taskId) => _triggers.ContainsKey(taskId);

    public void Remove(int taskId)
    {
        // An unknown id is ignored, which lets Add call this without a check.
        if (_triggers.Remove(taskId, out var trigger))
            Triggers.RemoveTrigger(trigger);
    }

    public void Clear()
    {
        // Walks a copy of the keys, since Remove takes entries out of the dictionary meanwhile.
        foreach (int taskId in _triggers.Keys.ToList())
            Remove(taskId);
    }

    /// <summary>
    /// Main tasks are mapped differently below: FellingTree waits for a finished tree instead of
    /// each felling, and only they count AddGoods and GoodsDig.
    /// </summary>
    private static bool IsMain(TaskConf_task_Record task) => task.Kind == MainTaskModule.MainTaskType;

    /// <summary>
    /// Only these two kinds count SceneLevel and PowerConsume; for other kinds those types give no
    /// trigger.
    /// </summary>
    private static bool IsGoal(TaskConf_task_Record task) => task.Kind is GameTaskModule.TaskFourthType or GameTaskModule.TaskFifthType;

    /// <summary>
    /// Spending 250 gold adds 250 to the progress. A merge adds its Count for a main task but 1 for
    /// other kinds. Any other result, including null, counts as one action.
    /// </summary>
    private static int GetAmount(TaskConf_task_Record task, IUniversalTrigger trigger) =>
        trigger.GetResult<UniversalTriggerResult>() switch
        {
            UTRConsumeResource spent => spent.DeltaValue,
            UTRMergeGoods merge when IsMain(task) => merge.Count,
            _ => 1,
        };

    /// <summary>Null for a task that no event counts.</summary>
    private static (TriggerTypeDef, UniversalTriggerArgs)? GetTrigger(TaskConf_task_Record task) =>
        (TaskType)task.Type switch
        {
            TaskType.MergeGoods => (TriggerTypeDef.MergeGoods, new UTAMergeGoods(task.Condition)),
            TaskType.Merge5Goods => (TriggerTypeDef.Merge5Goods, new UTAMerge5Goods(task.Condition)),
            TaskType.FinishOrder => (TriggerTypeDef.CompleteAnyOrders, UniversalTriggerArgs.Empty),
            TaskType.ShopType => (TriggerTypeDef.PurchaseItems, new UTAPurchaseItems(task.Condition)),
            TaskType.UseCoin => (TriggerTypeDef.ConsumeResource, new UTAConsumeResource(ResourceType.Gold)),
            TaskType.UseDiamond => (TriggerTypeDef.ConsumeResource, new UTAConsumeResource(ResourceType.Diamond)),
            TaskType.ClearMist => (TriggerTypeDef.ActiveAnyArea, UniversalTriggerArgs.Empty),
            TaskType.FellingTree when IsMain(task) => (TriggerTypeDef.FinishResourceTree, new UTAFinishResourceTree(task.Condition)),
            TaskType.Felling or TaskType.FellingTree => (TriggerTypeDef.FellingResourceTree, new UTAFellingResourceTree(task.Condition)),
            TaskType.OpenBox => (TriggerTypeDef.OpenBox, new UTAOpenBox(task.Condition)),
            TaskType.CollectGoods => (TriggerTypeDef.CollectMaterials, new UTACollectMaterials(task.Condition)),
            TaskType.GoblinType => (TriggerTypeDef.UseWorker, new UTAUseWorker(task.Condition)),
            TaskType.UnLockGoods => (TriggerTypeDef.GetNewGoods, new UTAGetNewGoods(task.Condition)),
            TaskType.UseCastle => (TriggerTypeDef.UseCastle, new UTAUseCastle(task.Condition)),
            TaskType.BuildingGoods => (TriggerTypeDef.CompleteBuildGoods, new UTACompleteBuildGoods(task.Condition)),
            TaskType.AddGoods when IsMain(task) => (TriggerTypeDef.AddGoods, new UTAAddGoods(task.Condition)),
            TaskType.GoodsDig when IsMain(task) => (TriggerTypeDef.GoodsDigOnce, new UTAGoodsDigOnce(task.Condition)),
            TaskType.SceneLevel when IsGoal(task) => (TriggerTypeDef.SceneLevelUp, new UTASceneLevelUp(task.Scene, task.Condition)),
            TaskType.PowerConsume when IsGoal(task) => (TriggerTypeDef.ConsumeResource, new UTAConsumeResource(ResourceType.Power)),
            _ => null,
        };
}
