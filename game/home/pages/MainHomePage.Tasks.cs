using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Tasks;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// The cards of the open main tasks, and the badges of the daily tasks and goals.
public sealed partial class MainHomePage
{
    private static readonly Vector2 _taskBgSize = new(94.51f, 380.11f);

    /// <summary>The place of these cards on the page, and the distance between two of them.</summary>
    private const float NewsHeight = 120,
        NewsDistance = 384;

    [SubView("PanelBG/PanelTask/VerticalScrollView/Viewport/Content")]
    public UILayoutGroup<MainTaskItem> MainTaskContent = null!;

    [Component("PanelBG/PanelTask/ImageTaskBG")]
    public RectTransform ImageTaskBg = null!;

    [GameObject("PanelBG/PanelAnimation")]
    public SceneObject PanelAnimation = null!;

    [Component("PanelBG/PanelAnimation/TaskItemPos")]
    public Transform TaskItemPos = null!;

    [Component("PanelBG/ImageGoodsTaskContent/ButtonTask/TextValue")]
    public UIText TextTaskValue = null!;

    [SubView("PanelBG/ImageGoodsTaskContent/ButtonTask/BadgeBG")]
    public BadgeViewV1 BadgeTaskBG = null!;

    [GameObject("PanelBG/ImageGoodsTaskContent/ButtonTask/ImageAvailable")]
    public SceneObject ImageAvailable = null!;

    [SubView("PanelBG/PanelTop/ButtonGameTask/Badge")]
    public BadgeViewV1 BadgeGameTask = null!;

    /// <summary>The ids of the listed tasks, from top to bottom.</summary>
    private readonly List<int> _taskIds = [];

    /// <summary>The ids of tasks whose flying card has not landed yet; their cards in the list stay invisible until then.</summary>
    private readonly List<int> _addTaskIds = [];

    /// <summary>
    /// The card registered as guide element for each task. A released card unregisters only its own entries, since a task may already have
    /// a new card.
    /// </summary>
    private readonly Dictionary<int, MainTaskItem> _guideCards = [];

    [Event(EventIdDef.DailyTaskUpdateState)]
    public void OnTaskStateUpdate(IEvent e) => CheckAndOpenTaskEffect();

    [Event(EventIdDef.GameTaskUpdateState)]
    public void OnGameTaskStateUpdate(IEvent e) => CheckAndOpenGameTaskEffect();

    /// <summary>New tasks fly in, one after another. Those that no dialog has shown can be read first.</summary>
    [Event(EventIdDef.MainTaskItemMoveAnimation)]
    public async Task OnMainTaskAnimation(IEvent e)
    {
        if (!e.TryGetContext<MainTaskRefreshData>(out var tasks) || tasks is not { Ids: { } ids, Transforms: { } starts })
            return;
        _addTaskIds.Clear();
        _addTaskIds.AddRange(ids);
        GetModule<MainTaskModule>().AddMainHomeTask(_taskIds, ids, isEnterScene: false);
        ShowTasks();
        bool isNews = starts.Count == 0;
        var cards = new Stack<TaskItem>();
        foreach (var (i, taskId) in ids.Index())
        {
            var card = await CreateSubView<TaskItem>(PanelAnimation.Transform, taskId);
            if (card == null)
            {
                _addTaskIds.Remove(taskId); // no flying card will land, so show the listed one
                ShowTasks();
                continue;
            }
            card.SetTextName(isNews);
            if (isNews)
                card.ShowAt(new((i - (ids.Count - 1) / 2f) * NewsDistance, NewsHeight, 0));
            else
                card.SetPosition(starts.TryGetValue(i, out var start) ? start : starts.Values.First());
            cards.Push(card);
        }
        await Wait.Milliseconds(isNews ? NewTaskNotice.ReadingTime : 0, GetDestroyCancellationToken());
        foreach (var card in cards)
        {
            card.SetTextName(false);
            await Wait.Milliseconds(300, GetDestroyCancellationToken());
            card.PlayMoving(TaskItemPos.Position, 1);
        }
    }

    [Event(EventIdDef.MainTaskItemUpdate)]
    public void OnMainTaskItemUpdate(IEvent e)
    {
        if (!e.TryGetContext<MainTaskRefreshData>(out var tasks) || tasks.Ids is not { } ids)
            return;
        if (tasks.IsEnterScene)
        {
            GetModule<MainTaskModule>().AddMainHomeTask(_taskIds, ids, isEnterScene: true);
            ShowTasks();
        }
        else if (tasks.IsAddNewTask)
            _addTaskIds.RemoveAll(ids.Contains);
    }

    [Event(EventIdDef.MainTaskFinished)]
    public void OnMainTaskFinished(IEvent e)
    {
        if (!e.TryGetContext(out int taskId))
            return;
        _taskIds.Remove(taskId);
        ShowTasks();
    }

    private void InitMainTask()
    {
        MainTaskContent.SetItemEnabledAction(MainTaskItemEnabled);
        MainTaskContent.SetItemDisabledAction(MainTaskItemDisabled);
    }

    private void ShowTasks()
    {
        ResetTaskBgSize();
        ResetMainTaskLayoutGroup();
    }

    private void ResetTaskBgSize() => ImageTaskBg.SizeDelta = _taskIds.Count > 0 ? _taskBgSize : Vector2.Zero;

    private void ResetMainTaskLayoutGroup()
    {
        MainTaskContent.ItemCount = _taskIds.Count;
        MainTaskContent.ForceRebuildItems(immediately: false);
    }

    private async Task MainTaskItemEnabled(MainTaskItem card, int index)
    {
        int taskId = _taskIds[index];
        if (!await card.Open(taskId))
            return;
        card.SetShowState(!_addTaskIds.Contains(taskId));
        _guideCards[taskId] = card;
        _guideModule.RegisterElement(GuideId.TaskItem + taskId, card.Transform);
    }

    private void MainTaskItemDisabled(MainTaskItem card, int index)
    {
        foreach (int taskId in _guideCards.Keys.Where(taskId => ReferenceEquals(_guideCards[taskId], card)).ToList())
        {
            _guideCards.Remove(taskId);
            _guideModule.UnRegisterElement(GuideId.TaskItem + taskId);
        }
    }

    private void CheckAndOpenTaskEffect()
    {
        var tasks = GetModule<DailyTaskModule>();
        bool isAvailable = tasks.JudgeCurrentAvailable();
        BadgeTaskBG.SetActive(isAvailable);
        ImageAvailable.Active = isAvailable;
        TextTaskValue.Value = $"{tasks.GetCurrentFinishCount()}/{tasks.GetCurrentTaskCount()}";
    }

    private void CheckAndOpenGameTaskEffect() => BadgeGameTask.SetActive(GetModule<GameTaskModule>().CheckTaskCanRecv());
}
