using Hotfix.Game.UI.Tasks;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

// Handing out tasks on game events, and the triggers for their stories and dialogs.
public sealed partial class MainTaskModule
{
    private readonly List<IUniversalTrigger> _standingTriggers = [];

    /// <summary>Tasks that the player has not been shown yet.</summary>
    private readonly List<int> _newIds = [];

    /// <summary>The open tasks that were handed out since the last call.</summary>
    public List<int> TakeNewTasks()
    {
        var ids = _newIds.FindAll(taskId => !TaskIsComplete(taskId));
        _newIds.Clear();
        return ids;
    }

    private void RegisterStandingTriggers()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        _standingTriggers.ForEach(trigger => triggers.RemoveTrigger(trigger));
        _standingTriggers.Clear();
        var any = UniversalTriggerArgs.Empty;

        On<UTRFinishMainTask>(TriggerTypeDef.FinishMainTask, any, done => CheckAndGetNewTask(TaskTriggerType.FinishTask, done.TaskId));
        On<UTRGetNewGoods>(
            TriggerTypeDef.GetNewGoods,
            new UTAGetNewGoods(0),
            met => CheckAndGetNewTask(TaskTriggerType.NewGoods, met.GoodsId)
        );
        On<UTRMergeGoods>(TriggerTypeDef.MergeGoods, new UTAMergeGoods(0), made => CheckAndGetNewTask(TaskTriggerType.Merge, made.GoodsId));
        On<UTRActiveAnyArea>(TriggerTypeDef.ActiveAnyArea, any, area => CheckAndGetNewTask(TaskTriggerType.NewArea, area.AreaId));
        On<UTRCompleteGuideGroup>(
            TriggerTypeDef.CompleteGuideGroup,
            new UTACompleteGuideGroup(0),
            lesson => CheckAndGetNewTask(TaskTriggerType.GuideEnd, lesson.CompleteGuideGroupId)
        );
        On<UTRSceneLevelUp>(TriggerTypeDef.SceneLevelUp, new UTASceneLevelUp(SceneDef.MainSceneId, 0), HandOutForLevels);

        Add(TriggerTypeDef.GetMainTask, new UTAGetMainTask(0), new UTHFunctor(AddStories));
        Add(TriggerTypeDef.GetMainTask, new UTAGetMainTask(0), new NewTaskNotice(this));
        Add(TriggerTypeDef.FinishMainTask, any, new TaskCompletedNotice(triggers));

        void Add(TriggerTypeDef type, UniversalTriggerArgs args, UniversalTriggerHandler handler) =>
            _standingTriggers.Add(triggers.AddTrigger(type, args, handler));

        void On<TResult>(TriggerTypeDef type, UniversalTriggerArgs args, Action<TResult> handOut)
            where TResult : UniversalTriggerResult => Add(type, args, new UTHFunctor(trigger => handOut(trigger.GetResult<TResult>()!)));
    }

    /// <summary>One gain of experience can pass several levels.</summary>
    private void HandOutForLevels(UTRSceneLevelUp change)
    {
        for (int level = change.OldLevel + 1; level <= change.Level; level++)
            CheckAndGetNewTask(TaskTriggerType.Level, level);
    }

    /// <summary>
    /// Hands out the tasks whose events have already happened: all of them in an older save without tasks, and else those that are new in
    /// the table. An area task counts any area, so those of open areas are done, and none comes later than its event.
    /// </summary>
    private void HandOutMissed()
    {
        if (_curTasks.Count > 0)
        {
            HandOut(row => (TaskType)row.Type != TaskType.ClearMist && HasHappened(row));
            return;
        }
        int opened = GetModule<AreaModule>().GetAreas(AreaType.All).Count(area => area is { State: AreaState.Activated, Keys: > 0 });
        foreach (var task in _taskInfos.Values.Where(task => (TaskType)task.Info.Type == TaskType.ClearMist).Take(opened))
            _curTasks[task.Info.Id] = new(task.Info, TaskState.Received, task.Info.Quantity);
        HandOut(HasHappened);
    }

    private bool HasHappened(TaskConf_task_Record row) =>
        (TaskTriggerType)row.MainType switch
        {
            TaskTriggerType.NewGoods or TaskTriggerType.Merge => GetModule<PhotoAlbumModule>().IsMet(row.MainCondition),
            TaskTriggerType.FinishTask => TaskIsComplete(row.MainCondition),
            TaskTriggerType.GuideEnd => GetModule<GuideModule>().GuideGroupIsComplete(row.MainCondition),
            TaskTriggerType.NewArea => GetModule<AreaModule>().GetArea(row.MainCondition) is { State: AreaState.Activated },
            TaskTriggerType.Level => GetModule<SceneModule>().CurrentLevel >= row.MainCondition,
            _ => false,
        };

    private void CheckAndGetNewTask(TaskTriggerType type, int id) =>
        HandOut(row => (TaskTriggerType)row.MainType == type && row.MainCondition == id);

    private void HandOut(Predicate<TaskConf_task_Record> isDue)
    {
        List<int> newIds = [],
            refusedIds = [],
            fullIds = [];
        foreach (var (taskId, task) in _taskInfos)
        {
            var row = task.Info;
            if (_curTasks.ContainsKey(taskId) || !isDue(row))
                continue;
            if (!CheckCanTrigger(row))
            {
                refusedIds.Add(taskId);
                continue;
            }
            // The item that brings the task counts as its first.
            bool countsFirst = row.MainCondition == row.Condition && (TaskType)row.Type != TaskType.OpenBox;
            _curTasks[taskId] = task.Plus(countsFirst ? 1 : 0);
            newIds.Add(taskId);
            if (_curTasks[taskId].IsFull)
                fullIds.Add(taskId);
            GetModule<EventLogModule>().LogTaskStart(row);
            RegisterFinishTasks(taskId);
        }
        _newIds.AddRange(newIds);
        GameEvents.Dispatch(EventIdDef.GetNewMainTask, newIds);
        fullIds.ForEach(taskId => AddProgress(taskId, 0));
        // A refused task is never finished, so its chain goes on without it.
        refusedIds.ForEach(taskId => CheckAndGetNewTask(TaskTriggerType.FinishTask, taskId));
    }

    /// <summary>False for a task that asks for an islander who is already home.</summary>
    private static bool CheckCanTrigger(TaskConf_task_Record row)
    {
        Logger.Info(LogTagDef.Game, "检查是否可以触发任务id:{0}", row.Id);
        if ((TaskType)row.Type is not (TaskType.MergeGoods or TaskType.AddGoods))
            return true;
        var npcs = GetModule<NpcModule>();
        if (IsCharacter(row.Condition) && npcs.IsNpcUnlock(row.Condition))
        {
            Logger.Info(LogTagDef.Game, "英雄任务，不过有了英雄，忽略任务");
            return false;
        }
        if (GetChain(row.Condition).Find(goodsId => !IsCharacter(goodsId)) is > 0 and var first && npcs.IsNpcUnlock(first))
        {
            Logger.Info(LogTagDef.Game, "[任务检查]忽略任务任务id为:{0}", row.Id);
            return false;
        }
        return true;
    }

    private void AddStories(IUniversalTrigger trigger)
    {
        foreach (int taskId in trigger.GetResult<UTRGetMainTask>()!.TaskIds)
            if (_taskInfos[taskId].Info.Plot is > 0 and var plotId)
                GetModule<PlotModule>().AddStory(plotId);
    }
}
