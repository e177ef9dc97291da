/*
 * Shows one daily task and lets the player claim it, go to where it is done, or fill it by
 * watching a video. OnOpen sets what stays fixed for the row; UpdateView sets what depends on the
 * state and runs again at each DailyTaskUpdateState, reading the task afresh from DailyTaskModule.
 * Claims by button and by video both go through ReceiveAward, which marks the task before it is
 * paid. An ordinary task is paid here, while the all-clear task creates the prize's bubble and
 * hands it, with the other claimed tasks, to DailyTaskDialog by the ClickAllClear event.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>One row of the daily tasks; opened with a <see cref="TaskContext"/>. It refreshes when its task changes.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/DailyTask/Prefabs/DailyTaskItem.prefab")]
public sealed class DailyTaskItem : UIItem
{
    private const string CommonImageBgPath = DailyTaskDialog.TextureDir + "MissionAwardFrame4-2.png",
        AvailableImageBgPath = DailyTaskDialog.TextureDir + "MissionAwardFrame4.png",
        MissionButtonNoAds = DailyTaskDialog.TextureDir + "MissionButton3-2.png";

    [GameObject("ButtonRecv")]
    public SceneObject ButtonRecv = null!;

    [GameObject("PanelToFinish")]
    public SceneObject PanelToFinish = null!;

    [Component("PanelToFinish/ButtonAd")]
    public UIImage ButtonAd = null!;

    [SubView("PanelToFinish/ButtonAd/Image")]
    public VideoIcon ImageVideo = null!;

    [GameObject("ImageFinish")]
    public SceneObject ImageFinish = null!;

    [GameObject("ImageBlock")]
    public SceneObject ImageBlock = null!;

    [Component("ImageBG")]
    public UIImage ImageBg = null!;

    [GameObject("TaskInfo/RewardInfo/Info1")]
    public SceneObject RewardInfo = null!;

    [Component("TaskInfo/RewardInfo/Info1/TextTask")]
    public UIText TextTask = null!;

    [Component("TaskInfo/RewardInfo/Info1/TextDescription")]
    public UIText TextDescription = null!;

    [SubView("TaskInfo/RewardInfo/Info1/Reward/ImageReward")]
    public DailyTaskRewardItem ImageReward = null!;

    [GameObject("TaskInfo/RewardInfo/Info2")]
    public SceneObject AllRewardInfo = null!;

    [SubView("TaskInfo/DailyTaskCollectGoodsItem")]
    public DailyTaskCollectGoodsItem DailyTaskCollectGoodsItem = null!;

    private readonly DailyTaskModule _dailyTaskModule = GetModule<DailyTaskModule>();
    /// <summary>
    /// The state and count in here date from the opening of the row, so anything that depends on
    /// them must read Current instead.
    /// </summary>
    private TaskContext _data;
    private Func<Task>? _handle;
    private Action? _update;
    private bool _isAdClick;

    private int TaskId => _data.TaskInfo.Info.Id;

    /// <summary>Null when the day has changed and the task is gone.</summary>
    private TaskInfo? Current => _dailyTaskModule.GetCurrentTasks().TryGetValue(TaskId, out var task) ? task : null;

    /// <param name="handle">Closes the window.</param>
    /// <param name="update">Refreshes the window.</param>
    public void SetHandler(Func<Task> handle, Action update) => (_handle, _update) = (handle, update);

    [Event(EventIdDef.DailyTaskUpdateState)]
    public void OnTaskUpdateState(IEvent e) => UpdateView();

    [ComponentEvent("ButtonRecv", ViewEventType.ButtonClick)]
    public void OnRecvClick() => ReceiveAward();

    [ComponentEvent("PanelToFinish/ButtonToFinish", ViewEventType.ButtonClick)]
    public async Task OnToFinishClick()
    {
        if (_handle is not { } close)
            return;
        // Cleared before the window closes, so that a second tap meanwhile does nothing.
        _handle = null;
        _data.TaskInfo.Info.PointAtTarget();
        await close();
    }

    [ComponentEvent("PanelToFinish/ButtonAd", ViewEventType.ButtonClick)]
    public async Task OnButtonAd()
    {
        if (_data.IsLast || _isAdClick)
            return;
        // Blocks further taps while the video runs, so that one row cannot start two videos at
        // once.
        _isAdClick = true;
        bool hasWatched = await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken());
        _isAdClick = false;
        if (!hasWatched)
            return;
        // CompleteTask adds the whole quantity, so a task at 2 of 5 becomes full and Available,
        // which ReceiveAward requires; it also counts towards the all-clear task.
        if (_dailyTaskModule.CompleteTask(TaskId))
            ReceiveAward();
        else
            _data.TaskInfo.Info.Pay(sendEvent: true); // the day has changed during the video, and the task is gone
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _data = (TaskContext)context!;
        var row = _data.TaskInfo.Info;
        (RewardInfo.Active, AllRewardInfo.Active) = (!_data.IsLast, _data.IsLast);
        TextTask.SetLocalizeId(row.Name);
        TextDescription.SetLocalizeId(row.Description);
        // False sorts before true, so Exp comes first if the task pays it; otherwise the first
        // reward listed is shown.
        var (type, count) = row.Rewards().OrderBy(reward => reward.Type != ResourceType.Exp).FirstOrDefault();
        ImageReward.SetData(type, count);
        ButtonAd.Object.Active = !_data.IsLast && FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyTaskAdOpen) != 0;
        if (GetModule<PlayerModule>().HasBuyNoAds(out _))
            ButtonAd.Sprite = LoadAsset<Sprite>(MissionButtonNoAds);
        UpdateView();
        return base.OnOpen(context);
    }

    private void UpdateView()
    {
        if (Current is not { } task)
            return;
        ButtonRecv.Active = task.State == TaskState.Available;
        // The all-clear task cannot be worked on directly, so while unfinished it shows neither
        // this panel nor the claim button.
        PanelToFinish.Active = task.State == TaskState.UnClaimable && !_data.IsLast;
        ImageBlock.Active = ImageFinish.Active = task.State == TaskState.Received;
        ImageBg.Sprite = LoadAsset<Sprite>(task.State == TaskState.Available ? AvailableImageBgPath : CommonImageBgPath);
        DailyTaskCollectGoodsItem.UpdateView(task);
    }

    private void ReceiveAward()
    {
        // Makes a claim count once: the state set below turns a second call away here.
        if (Current is not { State: TaskState.Available } task)
            return;
        _dailyTaskModule.SetCurrentTasks(TaskId, TaskState.Received, task.Count);
        if (_data.IsLast)
            ReceivePrize();
        else
        {
            // Pays all rewards of the task; PlayEffect must therefore not add the goods, or the
            // shown one would be paid twice.
            task.Info.Pay(sendEvent: true, DailyTaskRewardItem.FlightTime);
            // The row shows only one reward, but all are paid. It is gone when the day has changed during its video.
            if (Object != null)
                ImageReward.PlayEffect(isAddGoods: false);
        }
        // The claim changes the row's place in the sorted list, so the window has to rebuild.
        if (Object != null)
            _update?.Invoke();
    }

    /// <summary>The day's prize comes in a bubble. All other tasks that wait are claimed with it; the window pays them.</summary>
    private void ReceivePrize()
    {
        // The all-clear task is already Received by now, so it is not among these ids. Others can
        // still wait, because a task counts towards it when it is full, not when it is claimed.
        List<int> ids =
        [
            .. _dailyTaskModule.GetCurrentList().Where(task => task.State == TaskState.Available).Select(task => task.Info.Id),
        ];
        ids.ForEach(id => _dailyTaskModule.SetCurrentTasks(id, TaskState.Received, isAddOne: false));
        int goodsId = _dailyTaskModule.SubGoodsInfo(
            _dailyTaskModule.GetTaskDayConfig()[_dailyTaskModule.GetCurrentDay()].Prop,
            out int count
        );
        // A prize with count 3 and goods 501 is passed on as 501, 501, 501.
        ulong bubbleId = GetModule<BubbleModule>().CreateBubbleToUI(Enumerable.Repeat(goodsId, count), _data.Root.Position);
        GameEvents.Dispatch(
            EventIdDef.UIMaterialAdd,
            new UIMaterialAddEventContext(Transform.Position, _data.Root.Position, goodsId, BubbleFromPart.Common)
        );
        GameEvents.Dispatch(EventIdDef.ClickAllClear, new DailyTaskAllClearContext(ids, DailyTaskCollectGoodsItem.Transform, bubbleId));
    }
}
