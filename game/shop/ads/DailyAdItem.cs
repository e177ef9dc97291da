/*
 * Shows one daily task and runs its video button. A click checks the pause between videos, waits
 * for the video and reports the task's id to DailyAdModule. The module's progress event then makes
 * the dialog rebuild the list, so the cell does not redraw itself.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The cell of one <see cref="DailyAdData"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/DailyAd/Prefabs/DailyAdItem.prefab")]
public sealed class DailyAdItem : UIItem
{
    [SubView("Goods")]
    public DailyAdGoodsItem Goods = null!;

    [GameObject("ButtonToFinish")]
    public SceneObject ButtonToFinish = null!;

    [SubView("ButtonToFinish/ButtonIcon")]
    public VideoIcon ButtonIcon = null!;

    [GameObject("Mark")]
    public SceneObject Mark = null!;

    [GameObject("Cover")]
    public SceneObject Cover = null!;

    [Component("Progress")]
    public UIText Progress = null!;

    private readonly DailyAdModule _dailyAdModule = GetModule<DailyAdModule>();
    private DailyAdData _data = null!;

    [ComponentEvent("ButtonToFinish", ViewEventType.ButtonClick)]
    public async Task OnButtonToFinishClick()
    {
        int taskId = _data.Config.Id; // the cell may be reused if midnight re-sorts the list during the video
        // No-ads time is tested first and skips the pause. Otherwise, with an interval of 60, a
        // click 60 after the last counted video still gets only the tip, and one at 61 goes on. A
        // failed video starts no new pause, because the stamp is set in UpdateProgress.
        if (!GetModule<PlayerModule>().HasBuyNoAds(out _) && !_dailyAdModule.CheckWatchInterval())
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_ADVERTISE_TIPS");
        else if (await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken()))
            _dailyAdModule.UpdateProgress(taskId, 1);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _data = (DailyAdData)context!;
        Goods.Show(_data);
        // The two groups exclude each other: mark and cover for a completed task, button and
        // progress for an open one.
        Mark.Active = Cover.Active = _data.IsCompleted;
        ButtonToFinish.Active = Progress.Object.Active = !_data.IsCompleted;
        Progress.Value = $"<color=red>{_data.CompleteCount}</color>/{_data.Config.Frequency}";
        return base.OnOpen(context);
    }
}
