using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>A worker is busy at a tree: how long yet, whether a video would help, and the last moments for free. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/WorkerCountDownPopup.prefab")]
public sealed class WorkerCountDownPopup : ItemPopup
{
    /// <summary>Seconds. Work up to this long is free; the worker stays that long all the same.</summary>
    private const int WorkerStayTime = 3;

    [GameObject("ButtonFree")]
    public SceneObject ButtonFree = null!;

    [SubView("ImageTimeBG")]
    public TimeCountdownItem Countdown = null!;

    [SubView("ImageAdvertising")]
    public AdvertisingMark Advertising = null!;

    private readonly int _free = FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime);
    private Action? _freeActionCallBack;
    private bool _fellingTimeIsFree;

    /// <summary>The time is being cut. Taps wait until it is clear what is left.</summary>
    private bool _isClickLocked;

    /// <summary>Heard when the player ends the work for nothing.</summary>
    public void OnFreeButtonClick(Action action) => _freeActionCallBack = action;

    /// <summary>Counts down anew, as the item says.</summary>
    public void UpdateView()
    {
        long start = Entity.GetLongProperty(GoodsPropertyType.StartWorkerTime);
        int work = Entity.GetIntProperty(GoodsPropertyType.WorkTime);
        _fellingTimeIsFree = work <= WorkerStayTime;
        _isClickLocked = false;
        Countdown.InitTimeCountdown(start + Math.Max(work, WorkerStayTime), BuildComplete);
    }

    /// <summary>A video has cut the time: what is shown runs down to it. Comes before the item changes.</summary>
    public void PlayTimeReduceAnimation(int reduceTime)
    {
        _isClickLocked = true;
        Countdown.PlayTimeReduce(Entity.GetLeftTime(), reduceTime, UpdateButton);
    }

    /// <summary>Comes after the item has changed.</summary>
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
