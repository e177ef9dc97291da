using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// The countdown over a tree that is being felled, with the video mark and the button to finish for free. Open it with the item.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/WorkerCountDownPopup.prefab")]
public sealed class WorkerCountDownPopup : ItemPopup
{
    [GameObject("ButtonFree")]
    public SceneObject ButtonFree = null!;

    [SubView("ImageTimeBG")]
    public TimeCountdownItem Countdown = null!;

    [SubView("ImageAdvertising")]
    public AdvertisingMark Advertising = null!;

    private readonly int _free = FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime);
    private Action? _freeActionCallBack;
    private bool _fellingTimeIsFree;

    /// <summary>True during the time-reduce animation, in which taps are ignored.</summary>
    private bool _isClickLocked;

    /// <summary>The callback runs when the player finishes the work for free.</summary>
    public void OnFreeButtonClick(Action action) => _freeActionCallBack = action;

    /// <summary>Restarts the countdown from the entity's times.</summary>
    public void UpdateView()
    {
        long start = Entity.GetLongProperty(GoodsPropertyType.StartWorkerTime);
        int work = Entity.GetIntProperty(GoodsPropertyType.WorkTime);
        _fellingTimeIsFree = work <= ItemWait.Shortest;
        _isClickLocked = false;
        Countdown.InitTimeCountdown(start + Math.Max(work, ItemWait.Shortest), BuildComplete);
    }

    /// <summary>Animates the countdown running down after a video. Call it before the entity's time is changed.</summary>
    public void PlayTimeReduceAnimation(int reduceTime)
    {
        _isClickLocked = true;
        Countdown.PlayTimeReduce(Entity.GetLeftTime(), reduceTime, UpdateButton);
    }

    /// <summary>Restarts or ends the countdown. Call it after the entity's time has been changed.</summary>
    public void TimeReduceComplete()
    {
        if (Entity.GetLeftTime() < 1)
            BuildComplete();
        else
            UpdateView();
    }

    public void BuildComplete()
    {
        Countdown.CancelTimeCountdown();
        FadeOut();
    }

    [ComponentEvent("ButtonFree", ViewEventType.ButtonClick)]
    public void OnFreeClick()
    {
        if (_isClickLocked)
            return;
        if (!Entity.IsNearlyDone())
        {
            Logger.Warning(LogTagDef.View, "Felling Tree Not Can Complete!! time Not Arrive");
            return;
        }
        _freeActionCallBack?.Invoke();
        BuildComplete();
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        Countdown.SetTickListener(OnTick);
        return true;
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }

    private void OnTick(long countdown)
    {
        Advertising.UpdateView(countdown);
        Countdown.SetVisible(!_fellingTimeIsFree);
        UpdateButton(countdown);
    }

    private void UpdateButton(long countdown) => ButtonFree.Active = countdown <= _free && !_fellingTimeIsFree;
}
