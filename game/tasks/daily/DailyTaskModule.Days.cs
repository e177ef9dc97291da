using Clientproto;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

// A day is a period of server time, counted from the moment the feature opened. The round moves to the next of its five days only when
// everything of the current day was claimed.
public sealed partial class DailyTaskModule
{
    /// <summary>0 until the feature opens.</summary>
    private int _currentDay;
    private int _timer;

    // Seconds: the start of today on the server's clock, how much of today had passed at the last tick, and the length of a day.
    private long _lastTime,
        _time,
        _countDownInterval;

    [Event(EventIdDef.SceneLevelChange)]
    public void OnSceneLevelChange(IEvent e)
    {
        if (e.TryGetContext<(int SceneId, int Level, int OldLevel)>(out var change))
            OpenAt(change.Level);
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterScene(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var game))
            return;
        if (game.Data.Scene.DayTask is not { Day: not 0 } saved)
        {
            OpenAt(game.Data.Scene.Level); // an older save may be past the opening level without having daily tasks
            return;
        }
        (_currentDay, _lastTime) = (saved.Day, ServerClock.Past(saved.UpdateTime));
        Restore(saved.Tasks.Values);
        if (!HasDayLength())
            return;
        RegisterTaskCases();
        SetTimeAndUpdateCurrentTask();
        StartTimeDown();
    }

    public void Save(SetData state) => state.Scene.DayTask = GetDailyTaskData();

    public DayTask GetDailyTaskData() =>
        new()
        {
            Day = _currentDay,
            UpdateTime = _lastTime,
            Tasks = { _currentTasks.ToDictionary(task => task.Key, task => task.Value.ToSaved()) },
        };

    public int GetCurrentDay() => _currentDay;

    public void SetCurrentDay(int day) => _currentDay = day;

    /// <summary>The last day of this round whose prize is won.</summary>
    public int GetFinishDay() => JudgeCurrentFinish() ? _currentDay : _currentDay - 1;

    public long GetLastTime() => _lastTime;

    public void SetLastTime(long time) => _lastTime = time;

    public long GetCountDownMaxTime() => _countDownInterval;

    /// <summary>Seconds since today began.</summary>
    public long GetTime() => ServerClock.Now - _lastTime;

    /// <summary>Seconds until the next day.</summary>
    public long GetTimeDown() => _countDownInterval - _time;

    public void StartTimeDown()
    {
        RemoveTimer(_timer);
        _timer = LoopCall(1, SetTime);
    }

    /// <summary>Reads the server's clock instead of counting ticks, which stop while the computer sleeps.</summary>
    public void SetTime()
    {
        _time = GetTime();
        if (_time >= _countDownInterval)
            SetTimeAndUpdateCurrentTask();
    }

    /// <summary>However many periods have passed, the round moves on by one day at most.</summary>
    public void SetTimeAndUpdateCurrentTask()
    {
        _time = GetTime();
        if (_countDownInterval <= 0 || _time < _countDownInterval)
            return;
        _lastTime += _time / _countDownInterval * _countDownInterval;
        _time = GetTime();
        if (JudgeCurrentFinish())
            _currentDay = _currentDay % MaxDay + 1;
        UpdateAndGetRandomTasks(_currentDay);
    }

    private void OpenAt(int level)
    {
        if (_currentDay != 0 || level < FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyTaskAppearLevel) || !HasDayLength())
            return;
        (_currentDay, _lastTime, _time) = (1, ServerClock.Now, 0);
        UpdateAndGetRandomTasks(_currentDay);
        StartTimeDown();
    }

    private void Restore(IEnumerable<Clientproto.Task> savedTasks)
    {
        List<(TaskConf_task_Record Row, Clientproto.Task Saved)> known = [];
        foreach (var saved in savedTasks)
            if (GameTables.Reader.TryGetRecord<TaskConf_task_Record>("Id", saved.Id, out var row))
                known.Add((row, saved));
            else
                Logger.Warning(LogTagDef.Game, "The saved daily task {0} is not in the table and is skipped.", saved.Id);
        var drawn = known.FindAll(task => task.Row.Kind == TaskKindType);
        int fullCount = drawn.Count(task => task.Saved.Status || task.Saved.Progress >= task.Row.Quantity);
        _currentTasks.Clear();
        foreach (var (row, saved) in known)
        {
            // The all-clear task counts anew: the table may have changed since the tasks were saved.
            var task =
                row.Kind == TaskClearType
                    ? new TaskInfo(WithReachableGoal(row, drawn.Count)).Plus(fullCount)
                    : new TaskInfo(row).Plus(saved.Progress);
            _currentTasks[row.Id] =
                saved.Status ? task with { State = TaskState.Received }
                : task.IsFull ? task with { State = TaskState.Available }
                : task;
        }
    }

    private bool HasDayLength()
    {
        if (_countDownInterval <= 0)
            Logger.Error(
                LogTagDef.Config,
                "Function value {0} is no length of a day. Daily tasks stay closed.",
                FunctionIdDef.DailyTaskTime
            );
        return _countDownInterval > 0;
    }
}
