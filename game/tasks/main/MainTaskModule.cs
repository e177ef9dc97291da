using Clientproto;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// The story's tasks. Events hand them out, the player's actions add progress, and each pays its reward as soon as it is finished.
/// </summary>
public sealed partial class MainTaskModule : ModuleBase, ISavesState
{
    public const int MainTaskType = 1;

    /// <summary>What an islander's arrival adds to the tasks that ask for his or her keepsakes.</summary>
    private const int HeroCount = 10;

    /// <summary>Every main task of the table, without progress.</summary>
    private readonly OrderedDictionary<int, TaskInfo> _taskInfos = [];

    /// <summary>The tasks of all islands in the order in which they came. Done ones stay, so that they never come again.</summary>
    private readonly OrderedDictionary<int, TaskInfo> _curTasks = [];
    private readonly TaskCounters _counters = new();

    protected override void OnActivate()
    {
        _taskInfos.Clear();
        foreach (var row in TaskTable.RowsOfKind(MainTaskType))
            _taskInfos[row.Id] = new(row);
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterGameAfter(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var game))
            return;
        RegisterStandingTriggers();
        SetInitCurTask(game.Data.Scene.MainTask);
        foreach (var task in GetCurTasksList())
            RegisterFinishTasks(task.Info.Id);
    }

    public void Save(SetData state) => state.Scene.MainTask = new() { Tasks = { GetMainTaskData() } };

    /// <summary>All tasks that were ever handed out, as they are saved.</summary>
    public Dictionary<int, Clientproto.Task> GetMainTaskData() => _curTasks.ToDictionary(task => task.Key, task => task.Value.ToSaved());

    public IReadOnlyDictionary<int, TaskInfo> GetCurTasks() => _curTasks;

    /// <summary>The task must have been handed out.</summary>
    public TaskInfo GetCurTaskById(int taskId) => _curTasks[taskId];

    /// <summary>Any main task, without progress.</summary>
    public TaskInfo GetTaskInfo(int taskId) => _taskInfos[taskId];

    public bool IsTask(int taskId) => _taskInfos.ContainsKey(taskId);

    public bool TaskIsComplete(int taskId) => _curTasks.TryGetValue(taskId, out var task) && task.State == TaskState.Received;

    /// <summary>True for a task that shows the chain of its goods instead of a description.</summary>
    public bool JudgeCreateGoodsTask(int taskId) =>
        _taskInfos.TryGetValue(taskId, out var task) && task.Info is { Condition: >= 0, Description: "" };

    /// <summary>Pays without updating the counters on screen; the dialog that shows the reward updates them.</summary>
    public void ReceiveReward(TaskConf_task_Record row) => row.Pay(sendEvent: false);

    /// <summary>An islander has come home. His or her keepsakes no longer drop, so the tasks that ask for them are finished.</summary>
    public void FinishHero(int heroId)
    {
        Logger.Info(LogTagDef.Game, "[任务]合成了英雄检查所有链条");
        if (!IsCharacter(heroId))
        {
            Logger.Info(LogTagDef.Game, "[任务]不是合成NPC的任务，忽略");
            return;
        }
        var chain = GetChain(heroId);
        Logger.Info(LogTagDef.Game, "链条idlist为:{0}", string.Join(", ", chain));
        foreach (int goodsId in chain.Where(goodsId => goodsId != heroId))
            CheckAndFinish(goodsId);
    }

    private void CheckAndFinish(int goodsId)
    {
        foreach (
            var task in GetCurTasksList().Where(task => (TaskType)task.Info.Type == TaskType.AddGoods && task.Info.Condition == goodsId)
        )
            AddProgress(task.Info.Id, HeroCount);
    }

    private void RegisterFinishTasks(int taskId) => _counters.Add(_curTasks[taskId].Info, amount => AddProgress(taskId, amount));

    private void AddProgress(int taskId, int amount)
    {
        if (TaskIsComplete(taskId))
            return;
        var task = _curTasks[taskId].Plus(amount);
        _curTasks[taskId] = task.IsFull ? task with { State = TaskState.Received } : task;
        GameEvents.Dispatch(EventIdDef.MainTaskProgressUpdate, taskId);
        if (!task.IsFull)
            return;
        _counters.Remove(taskId);
        ReceiveReward(task.Info);
        GetModule<EventLogModule>().LogTaskComplete(task.Info);
        GameEvents.Dispatch(EventIdDef.MainTaskFinished, taskId);
    }

    private static bool IsCharacter(int goodsId) =>
        GameTables.Reader.TryGetRecord<GoodsConf_Goods_Record>("Id", goodsId, out var row)
        && (GoodsTypeDef)row.GoodType == GoodsTypeDef.Character;

    private static List<int> GetChain(int goodsId) => GetModule<PhotoAlbumModule>().FindGoodsIdList(goodsId) ?? [];

    private void SetInitCurTask(MainTask? record)
    {
        foreach (var (taskId, saved) in record?.Tasks ?? [])
            if (_taskInfos.TryGetValue(taskId, out var task))
                _curTasks[taskId] = new(task.Info, saved.Status ? TaskState.Received : TaskState.UnClaimable, saved.Progress);
            else
                Logger.Warning(LogTagDef.Game, "The saved main task {0} is not in the table and is skipped.", taskId);
    }
}
