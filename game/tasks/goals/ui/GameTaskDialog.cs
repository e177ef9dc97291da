/*
 * Lists the goals from GameTaskModule and pays them when a claim is reported. InitLayoutGroup
 * fetches the list and has a row opened for each goal; the rows get that same method to rebuild
 * the list, and CloseSelf to close the dialog. Won goods are tracked by their bubble ids in
 * _bubbleIds, which shrinks as bubbles are tapped; closing sends the waiting ones to the board.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The list of goals. Goods that are won wait in bubbles over it, and go to the board when they are tapped or the dialog closes.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/GameTask/Prefabs/GameTaskDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class GameTaskDialog : ListWindow
{
    [Component("SafeArea/BubblePos")]
    public Transform BubblePos = null!;

    [SubView("SafeArea/VerticalScrollView/Viewport/Content")]
    public UILayoutGroup<GameTaskItem> Content = null!;

    private readonly GameTaskModule _gameTaskModule = GetModule<GameTaskModule>();
    private readonly BubbleModule _bubbleModule = GetModule<BubbleModule>();
    private readonly List<ulong> _bubbleIds = [];
    private List<TaskConf_task_Record> _taskList = [];

    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => CloseSelf();

    public Task CloseSelf()
    {
        _bubbleModule.MoveBubblesToScene(_bubbleIds);
        return ClosePanel();
    }

    [Event(EventIdDef.GameTaskReceived)]
    public void OnTaskRecevied(IEvent e)
    {
        if (!e.TryGetContext<GameTaskRecvContext>(out var claim))
            return;
        if (claim.RewardList.Count > 0)
            foreach (var reward in RewardUtils.AddRewardsV2(claim.Reward, BubblePos.Position))
                if (reward.RewardType == RewardTypeDef.Goods)
                    _bubbleIds.Add(reward.BubbleId);
        // RecvGameTask pays nothing itself; once it has marked the goal, one chained to it can
        // appear at the next rebuild.
        _gameTaskModule.RecvGameTask(claim.Task.Id);
    }

    [Event(EventIdDef.OnUiBubbleClick)]
    public async Task OnUiBubbleClick(IEvent e)
    {
        if (e.TryGetContext(out ulong bubbleId) && _bubbleIds.Remove(bubbleId))
            _bubbleModule.MoveBubbleToScene(bubbleId);
        // With two bubbles waiting, the first tap leaves the dialog open and the second closes it.
        if (_bubbleIds.Count == 0)
            await CloseSelf();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        InitLayoutGroup();
        // Looks for midnight each second; RenewDay changes nothing unless the day is a new one.
        AttachTimer(1, _gameTaskModule.RenewDay, isLooped: true);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _bubbleModule.MoveBubblesToScene(_bubbleIds);
        return base.OnClose();
    }

    private void InitLayoutGroup()
    {
        // GetShowTasks also renews the day and sets up the counters. The list must be in place
        // before the rebuild, as ItemEnabled reads it by index.
        _taskList = _gameTaskModule.GetShowTasks();
        Content.SetItemEnabledAction(ItemEnabled);
        Content.ItemCount = _taskList.Count;
        Content.ForceRebuildItems(immediately: true);
    }

    private async Task ItemEnabled(GameTaskItem item, int index)
    {
        if (await item.Open(_taskList[index]))
            item.SetHandler(CloseSelf, InitLayoutGroup);
    }
}
