using Clientproto;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>The goals. One-time goals may be chained; daily goals are reset on each day of the player's calendar.</summary>
public sealed class GameTaskModule : ModuleBase, ISavesState
{
    /// <summary>The kinds of one-time and of daily goals in the task table.</summary>
    public const int TaskFourthType = 4,
        TaskFifthType = 5;

    private readonly Dictionary<int, GameTaskProgress> _gameTaskProgress = [];
    private readonly TaskCounters _counters = new();

    /// <summary>All goals in table order; empty until the feature opens.</summary>
    private List<TaskConf_task_Record> _allTasks = [];

    /// <summary>The day on which the daily goals last began, counted from the year 1. Older saves have the day of the month.</summary>
    private int _gameTaskDay;

    private static int OpeningLevel => FunctionUtils.GetTruncatedValue(FunctionIdDef.IsGameTaskTriggerLevel);

    /// <summary>A claimed one-time goal leaves the list; a daily one stays.</summary>
    private IEnumerable<TaskConf_task_Record> ListedTasks => _allTasks.Where(row => row.Kind == TaskFifthType || !HasRecvGameTask(row.Id));

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterScene(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var game))
            return;
        if (game.Data.Scene.GameTaskData is { } saved)
        {
            foreach (var (taskId, progress) in saved.TaskProgress)
                _gameTaskProgress[taskId] = progress.Clone();
            _gameTaskDay = saved.Day;
        }
        if (game.Data.Scene.Level >= OpeningLevel)
            Refresh();
    }

    [Event(EventIdDef.SceneLevelChange)]
    public void OnSceneLevelChange(IEvent e)
    {
        if (_gameTaskDay == 0 && e.TryGetContext<(int SceneId, int Level, int OldLevel)>(out var change) && change.Level >= OpeningLevel)
            Refresh();
    }

    public void Save(SetData state) => state.Scene.GameTaskData = GetGameTaskData();

    public GameTaskData GetGameTaskData() => new GameTaskData { Day = _gameTaskDay, TaskProgress = { _gameTaskProgress } }.Clone();

    /// <summary>The goals that the dialog lists. A chained goal whose predecessor is unclaimed counts progress but is not listed.</summary>
    public List<TaskConf_task_Record> GetShowTasks()
    {
        Refresh();
        return [.. ListedTasks.Where(row => !IsWaiting(row))];
    }

    public void UpdateTasks()
    {
        UpdateShowTasks();
        RegisterTaskCases();
    }

    public bool HasRecvGameTask(int taskId) => _gameTaskProgress.GetValueOrDefault(taskId)?.HasRecv ?? false;

    public int GetGameTaskProgress(int taskId) => _gameTaskProgress.GetValueOrDefault(taskId)?.Progress ?? 0;

    public void SetGameTaskProgress(int taskId, int progress) => GetEntry(taskId).Progress = progress;

    /// <summary>Marks the goal as claimed; the caller pays.</summary>
    public void RecvGameTask(int taskId)
    {
        GetEntry(taskId).HasRecv = true;
        UpdateShowTasks();
    }

    public bool CheckTaskCanRecv() =>
        _allTasks.Exists(row => _gameTaskProgress.ContainsKey(row.Id) && IsFull(row) && !HasRecvGameTask(row.Id));

    public List<int> SubSeekString(string seekString) => TaskTable.ParseSeek(seekString);

    public void TaskUpdateState() => GameEvents.Dispatch(EventIdDef.GameTaskUpdateState);

    /// <summary>Begins the daily goals anew when midnight has passed.</summary>
    public void RenewDay()
    {
        if (ResetGameTaskData())
            UpdateShowTasks();
    }

    private void Refresh()
    {
        ResetGameTaskData();
        UpdateTasks();
    }

    /// <summary>Resets the daily goals when a new day has begun, and returns whether it did.</summary>
    private bool ResetGameTaskData()
    {
        int today = DateOnly.FromDateTime(DateTimeUtils.TimeStampToDateTime(ServerClock.Now)).DayNumber;
        if (today == _gameTaskDay)
            return false;
        _gameTaskDay = today;
        foreach (var row in TaskTable.RowsOfKind(TaskFifthType).Where(row => _gameTaskProgress.ContainsKey(row.Id)))
            _gameTaskProgress[row.Id] = new();
        return true;
    }

    private void UpdateShowTasks()
    {
        _allTasks = TaskTable.RowsOfKind(TaskFourthType, TaskFifthType);
        foreach (var row in ListedTasks.Where(row => GetGameTaskProgress(row.Id) == 0 && IsMetAlready(row)))
            SetGameTaskProgress(row.Id, 1);
        TaskUpdateState();
    }

    /// <summary>A daily goal keeps its trigger when it is full, so that it counts from the first action of the next day.</summary>
    private void RegisterTaskCases()
    {
        foreach (var row in ListedTasks.Where(row => !_counters.Contains(row.Id) && (row.Kind == TaskFifthType || !IsFull(row))))
            RegisterTask(row);
    }

    private void RegisterTask(TaskConf_task_Record row) => _counters.Add(row, amount => AddProgress(row, amount));

    private void AddProgress(TaskConf_task_Record row, int amount)
    {
        RenewDay(); // or the next opening of the dialog would wipe out the progress made since midnight
        if (IsFull(row))
            return;
        SetGameTaskProgress(row.Id, new TaskInfo(row, Count: GetGameTaskProgress(row.Id)).Plus(amount).Count);
        if (!IsFull(row))
            return;
        if (row.Kind == TaskFourthType)
            _counters.Remove(row.Id);
        TaskUpdateState();
    }

    private bool IsFull(TaskConf_task_Record row) => GetGameTaskProgress(row.Id) >= row.Quantity;

    private bool IsWaiting(TaskConf_task_Record row) =>
        row is { Kind: TaskFourthType, MainType: (int)TaskTriggerType.FinishTask, MainCondition: not 0 }
        && !HasRecvGameTask(row.MainCondition);

    /// <summary>True for the login goal, and for a level goal whose level the island has already reached.</summary>
    private static bool IsMetAlready(TaskConf_task_Record row) =>
        (TaskType)row.Type switch
        {
            TaskType.Register => true,
            TaskType.SceneLevel => GetModule<SceneModule>().GetScene(row.Scene)?.GetIntProperty(ScenePropertyType.Level) >= row.Condition,
            _ => false,
        };

    private GameTaskProgress GetEntry(int taskId) =>
        _gameTaskProgress.TryGetValue(taskId, out var entry) ? entry : _gameTaskProgress[taskId] = new();
}
