using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>The daily tasks: a few tasks drawn for each day, plus the all-clear task, which counts them and wins the day's prize.</summary>
public sealed partial class DailyTaskModule : ModuleBase, ISavesState
{
    public const int TaskKindType = 2,
        TaskClearType = 3,
        MaxDay = 5;

    private readonly Dictionary<int, TaskConf_day_Record> _taskDay = [];

    /// <summary>Today's tasks as they were drawn, the all-clear task last.</summary>
    private readonly OrderedDictionary<int, TaskInfo> _currentTasks = [];
    private readonly TaskCounters _counters = new();

    /// <summary>The tasks that can be drawn, by their type.</summary>
    private ILookup<int, TaskConf_task_Record> _taskInfo = null!;

    protected override void OnActivate()
    {
        GameTables.Reader.TraverseAllRecord<TaskConf_day_Record>(row => _taskDay[row.Day] = row);
        _taskInfo = TaskTable.RowsOfKind(TaskKindType).ToLookup(row => row.Type);
        _countDownInterval = (long)FunctionUtils.GetFloatValue(FunctionIdDef.DailyTaskTime);
    }

    public IReadOnlyDictionary<int, TaskConf_day_Record> GetTaskDayConfig() => _taskDay;

    public IReadOnlyDictionary<int, TaskInfo> GetCurrentTasks() => _currentTasks;

    public List<TaskInfo> GetCurrentList() => [.. _currentTasks.Values];

    /// <summary>Claimable tasks, those in progress, claimed ones; within each group the all-clear task is the last.</summary>
    public List<TaskInfo> SortTask() =>
        [
            .. _currentTasks
                .Values.OrderBy(task => task.State == TaskState.Received)
                .ThenBy(task => task.State)
                .ThenBy(task => task.Info.Kind != TaskKindType),
        ];

    /// <summary>Everything of today is claimed.</summary>
    public bool JudgeCurrentFinish() => _currentTasks.Values.All(task => task.State == TaskState.Received);

    public bool JudgeCurrentAvailable() => _currentTasks.Values.Any(task => task.State == TaskState.Available);

    /// <summary>The number of finished tasks, claimed or not, including the all-clear task.</summary>
    public int GetCurrentFinishCount() => _currentTasks.Values.Count(task => task.State != TaskState.UnClaimable);

    public int GetCurrentTaskCount() => _currentTasks.Count;

    /// <summary>The all-clear task of a day; null when the tables lack it.</summary>
    public TaskConf_task_Record? GetTotalTaskInfo(int day) =>
        _taskDay.TryGetValue(day, out var row) ? GameTables.Reader.GetRecord<TaskConf_task_Record>("Id", row.Id) : null;

    /// <summary>The id of today's all-clear task.</summary>
    public int GetLastOneID() => _taskDay.GetValueOrDefault(_currentDay)?.Id ?? 0;

    /// <summary>Replaces today's tasks by new ones, no two of one type.</summary>
    public IReadOnlyDictionary<int, TaskInfo> UpdateAndGetRandomTasks(int day)
    {
        _currentTasks.Clear();
        if (GetTotalTaskInfo(day) is { } allClear)
        {
            var types = _taskInfo.Select(tasks => tasks.Key).ToList();
            while (types.Count > 0 && _currentTasks.Count < allClear.Quantity)
            {
                int type = types[RandomUtils.Range(0, types.Count)];
                types.Remove(type);
                var row = GetOneRandomInfo(type);
                _currentTasks[row.Id] = new(row);
            }
            _currentTasks[allClear.Id] = new(WithReachableGoal(allClear, _currentTasks.Count));
        }
        RegisterTaskCases();
        GameEvents.Dispatch(EventIdDef.DailyTaskUpdateState);
        return _currentTasks;
    }

    public TaskConf_task_Record GetOneRandomInfo(int type) => _taskInfo[type].ElementAt(RandomUtils.Range(0, _taskInfo[type].Count()));

    public void RegisterTaskCases()
    {
        _counters.Clear();
        foreach (var task in _currentTasks.Values.Where(task => !task.IsFull))
            RegisterTask(task.Info);
    }

    public void RegisterTask(TaskConf_task_Record row) => _counters.Add(row, amount => AddProgress(row.Id, amount));

    /// <summary>Adds progress. A task that reaches its quantity becomes claimable, but is never claimed here.</summary>
    public void SetCurrentTasks(int id, bool isAdd, int count)
    {
        if (!_currentTasks.TryGetValue(id, out var task))
            return;
        task = task.Plus(isAdd ? count : 0);
        SetCurrentTasks(id, task is { IsFull: true, State: TaskState.UnClaimable } ? TaskState.Available : task.State, task.Count);
    }

    public void SetCurrentTasks(int id, TaskState state, bool isAddOne) =>
        SetCurrentTasks(id, state, _currentTasks.GetValueOrDefault(id).Count + (isAddOne ? 1 : 0));

    public void SetCurrentTasks(int id, TaskState state, int count)
    {
        if (!_currentTasks.TryGetValue(id, out var task))
            return;
        _currentTasks[id] = new(task.Info, state, count);
        GameEvents.Dispatch(EventIdDef.DailyTaskUpdateState);
    }

    /// <summary>Fills a task as the reward for a video; the caller then claims it. False when it is not one of today's.</summary>
    public bool CompleteTask(int id)
    {
        if (!_currentTasks.TryGetValue(id, out var task))
            return false;
        AddProgress(id, task.Info.Quantity);
        return true;
    }

    /// <summary>The goods id and the count of a day's prize, which is written "type_count_goods".</summary>
    public int SubGoodsInfo(string info, out int count)
    {
        var prize = RewardUtils.ParseItemString(info);
        count = prize.Count;
        return prize.GoodsId;
    }

    public int SubGoodsInfo(string info) => SubGoodsInfo(info, out _);

    public List<int> SubSeekString(string seekString) => TaskTable.ParseSeek(seekString);

    /// <summary>The asset path of a task's icon. The table already holds whole paths.</summary>
    public string GetPath(string path) => path;

    public string GetGoodsImage(int id) => GoodsUtils.GetGoodsConfig(id)?.Resource ?? "";

    /// <summary>Each task counts towards the all-clear task exactly once: when it becomes full.</summary>
    private void AddProgress(int id, int amount)
    {
        if (!_currentTasks.TryGetValue(id, out var task) || task.IsFull)
            return;
        SetCurrentTasks(id, isAdd: true, amount);
        if (!_currentTasks[id].IsFull)
            return;
        _counters.Remove(id);
        SetCurrentTasks(GetLastOneID(), isAdd: true, 1);
    }

    /// <summary>The all-clear task cannot ask for more tasks than the day has.</summary>
    private static TaskConf_task_Record WithReachableGoal(TaskConf_task_Record allClear, int taskCount) =>
        taskCount < allClear.Quantity ? new(allClear) { Quantity = taskCount } : allClear;
}
