/*
 * Shows the day's video tasks and the time left until the next server day. Opening starts a
 * one-second timer that also lets DailyAdModule reset the tasks when the day changes. Each
 * progress event, whether from a watched video or a reset, rebuilds the list, while a completion
 * event puts the task's goods into the bubble.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Lists the daily video tasks. Their goods gather in a bubble that moves to the board when the dialog closes.</summary>
[Asset("Assets/Bundles/UI/UIView/DailyAd/Prefabs/DailyAdDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class DailyAdDialog : ShopWindow
{
    [Component("PanelBG/TextTime")]
    public UIText TextTime = null!;

    [Component("BubblePos")]
    public Transform BubblePos = null!;

    [SubView("PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<DailyAdItem> Content = null!;

    private readonly DailyAdModule _dailyAdModule = GetModule<DailyAdModule>();
    private readonly VisitBubble _bubble = new();

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task CloseSelf()
    {
        _bubble.Release();
        return ClosePanel();
    }

    /// <summary>
    /// Only a click whose context is this bubble's id closes the dialog; other contexts are
    /// ignored.
    /// </summary>
    [Event(EventIdDef.OnUiBubbleClick)]
    public Task OnUiBubbleClick(IEvent e) => e.GetContext() is ulong id && id == _bubble.Id ? CloseSelf() : Task.CompletedTask;

    [Event(EventIdDef.AdProgressUpdated)]
    public void OnAdProgressUpdated(IEvent e) => ShowTasks();

    [Event(EventIdDef.AdCompleted)]
    public void OnAdCompleted(IEvent e)
    {
        if (!e.TryGetContext<DailyAdData>(out var task))
            return;
        _bubble.Add(task.GetReward(), BubblePos.Position, EventIdDef.UIMaterialAddComplete);
        GameEvents.Dispatch(
            EventIdDef.UIMaterialAdd,
            new UIMaterialAddEventContext(Transform.Position, BubblePos.Position, task.RewardGoodsId, BubbleFromPart.DailyAd)
        );
        // That the video was watched is saved already, in the preferences.
        GetModule<PlayerSyncModule>().SyncImmediately().Forget();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // Runs before ShowTasks, so that a day that began while the dialog was closed is reset
        // before the list is first built.
        UpdateTimer();
        AttachTimer(1, UpdateTimer, isLooped: true);
        ShowTasks();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // Covers a close that does not come through CloseSelf, so that goods already earned still
        // leave the bubble.
        _bubble.Release();
        return base.OnClose();
    }

    private void ShowTasks()
    {
        // The cells index into this copy, so the callback and the count are replaced together.
        // With tasks 1, 2 and 3, of which 1 is completed, the order is 2, 3, 1.
        var tasks = _dailyAdModule.GetSortedDailyAdData();
        Content.SetItemEnabledAction((cell, index) => cell.Open(tasks[index]));
        Content.ItemCount = tasks.Count;
        Content.ForceRebuildItems(immediately: true);
    }

    private void UpdateTimer()
    {
        // A reset sends AdProgressUpdated, which leads back to ShowTasks, so the list needs no
        // rebuild here.
        _dailyAdModule.TryDailyUpdate();
        long left = ServerClock.SecondsToNextDay;
        Logger.Debug(LogTagDef.View, "UpdateTimer stamp {0}", left);
        TextTime.Value = TimeFormatUtils.TimeStampFormatCommon(left);
    }
}
