/*
 * Lists today's daily tasks with the prizes of the days and a countdown. OnOpen fills the window
 * through UpdateView, which takes the sorted tasks from DailyTaskModule into _currentTaskList and
 * has the layout group open a row by index. Rows refresh themselves on a state change, so the
 * window rebuilds only after a claim or when a new day has begun. When a row claims the all-clear
 * task, OnClickAllClear pays the tasks claimed with it and keeps the prize's bubble in _prize
 * until it is tapped or the window closes.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>Today's tasks, the prizes of the five days, and the time until tomorrow.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/DailyTask/Prefabs/DailyTaskDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class DailyTaskDialog : ListWindow
{
    public const string TextureDir = "Assets/Bundles/UI/UIView/Task/DailyTask/Textures/";

    /// <summary>How many icons of each resource fly when several tasks are paid at once.</summary>
    private const int FlyingIcons = 5;

    [GameObject("SafeArea/Time")]
    public SceneObject TopTime = null!;

    [Component("SafeArea/Time/TextTime1")]
    public UIText TextTime1 = null!;

    [GameObject("SafeArea/TimeArea")]
    public SceneObject UnderTime = null!;

    [Component("SafeArea/TimeArea/TextTime2")]
    public UIText TextTime2 = null!;

    [Component("SafeArea/BubblePos")]
    public Transform BubblePos = null!;

    [SubView("SafeArea/RewardsArea/Rewards/Reward${range}", 1, DailyTaskModule.MaxDay)]
    public List<DailyTaskRewardGoodsItem> RewardItems = null!;

    [Component("SafeArea/VerticalScrollView")]
    public UIScrollRect ScrollView = null!;

    [SubView("SafeArea/VerticalScrollView/Viewport/Content")]
    public UILayoutGroup<DailyTaskItem> Content = null!;

    private readonly DailyTaskModule _dailyTaskModule = GetModule<DailyTaskModule>();
    private List<TaskInfo> _currentTaskList = [];

    /// <summary>When the day that is shown began.</summary>
    private long _shownDayStart;

    /// <summary>Holds the prize of the day.</summary>
    private readonly VisitBubble _prize = new();

    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public Task CloseSelf()
    {
        _prize.Release();
        return ClosePanel();
    }

    [ComponentEvent("SafeArea/ButtonHelp", ViewEventType.ButtonClick)]
    public Task OnHelpClick() => CreateTopView<DailyTaskHelpDialog>(GetDestroyCancellationToken());

    [Event(EventIdDef.OnUiBubbleClick)]
    public async Task OnUiBubbleClick(IEvent e)
    {
        // The event also comes for bubbles of other windows, hence the comparison with the prize's
        // own id.
        if (e.TryGetContext(out ulong bubbleId) && bubbleId == _prize.Id)
            await CloseSelf();
    }

    [Event(EventIdDef.ClickAllClear)]
    public void OnClickAllClear(IEvent e)
    {
        if (!e.TryGetContext<DailyTaskAllClearContext>(out var claim))
            return;
        // The row has already marked these tasks as Received, so only the payment is left. An id
        // that is not among today's tasks would make the indexer throw.
        var rows = claim.Ids.ConvertAll(id => _dailyTaskModule.GetCurrentTasks()[id].Info);
        rows.ForEach(row => row.Pay(sendEvent: true));
        // Distinct starts one flight per resource: three tasks that all pay Exp send 5 icons, not
        // 15.
        foreach (var type in rows.SelectMany(TaskTable.Rewards).Select(reward => reward.Type).Distinct())
            RewardFlight.Start(claim.Item, type, FlyingIcons);
        // An earlier bubble must be released before its id is overwritten, or the window would
        // lose track of it.
        _prize.Release();
        _prize.Id = claim.Id;
    }

    [Event(EventIdDef.DailyTaskUpdateState)]
    public void OnTaskUpdateState(IEvent e)
    {
        if (_shownDayStart == _dailyTaskModule.GetLastTime())
            return;
        UpdateView();
        ScrollView.Content!.AnchoredPosition = default;
    }

    protected override Task<bool> OnOpen(object? context)
    {
        Content.SetItemEnabledAction(ItemEnabled);
        UpdateView();
        AttachTimer(1, ShowTime, isLooped: true);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _prize.Release();
        return base.OnClose();
    }

    private void UpdateView()
    {
        _shownDayStart = _dailyTaskModule.GetLastTime();
        // Item 0 shows day 1; an item whose day has no row in the table is left as it is.
        for (int i = 0; i < RewardItems.Count; i++)
            if (_dailyTaskModule.GetTaskDayConfig().TryGetValue(i + 1, out var day))
                RewardItems[i].UpdateView(day).Forget();
        // With no tasks at all this is also true, as All holds for an empty list.
        bool isDone = _dailyTaskModule.JudgeCurrentFinish();
        UnderTime.Active = isDone;
        TopTime.Active = ScrollView.Object.Active = !isDone;
        // The list must be replaced before the rebuild, because ItemEnabled looks its task up by
        // index.
        _currentTaskList = _dailyTaskModule.SortTask();
        Content.ItemCount = _currentTaskList.Count;
        Content.ForceRebuildItems(immediately: false);
        ShowTime();
    }

    private async Task ItemEnabled(DailyTaskItem item, int index)
    {
        var task = _currentTaskList[index];
        if (await item.Open(new TaskContext(task, index, IsLast: task.Info.Kind != DailyTaskModule.TaskKindType, BubblePos)))
            item.SetHandler(CloseSelf, UpdateView);
    }

    private void ShowTime() => TextTime1.Value = TextTime2.Value = TimeFormatUtils.TimeStampFormatCommon(_dailyTaskModule.GetTimeDown());
}
