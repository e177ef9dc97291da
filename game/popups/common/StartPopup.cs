using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>Offers to begin a building. A tap on the panel begins, one beside it closes. Open it with the building site.</summary>
public abstract class StartPopup : PanelPopup
{
    [SubView("PanelBG/TimeCountdown")]
    public TimeCountdownItem Countdown = null!;

    private Func<Task>? _sendCallBack;

    protected GoodsModule GoodsModule { get; } = GetModule<GoodsModule>();
    protected SceneModule SceneModule { get; } = GetModule<SceneModule>();

    /// <summary>Heard when the work has begun.</summary>
    public void SetSendClickCallBack(Func<Task> callback) => _sendCallBack = callback;

    [ComponentEvent("PanelBG/ButtonSend", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public async Task OnSendClick()
    {
        if (Entity.HasBegun()) // by other means, such as a craftsman
        {
            OnBackgroundClick();
            return;
        }
        if (!await Begin())
            return;
        _sendCallBack?.Invoke().Forget();
        PlaySoundById(SoundIdDef.Building);
        GameEvents.Dispatch(EventIdDef.WorkerResourcesRefresh, Entity.EntityId);
        OnBackgroundClick();
    }

    [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    public void OnBackgroundClick()
    {
        FadeOutAndRecycle();
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Entity.EntityId);
    }

    /// <summary>False when the player cannot pay; he has been told what to do about it.</summary>
    protected abstract Task<bool> Begin();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        return await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }

    /// <summary>Time and price may have changed.</summary>
    protected abstract void UpdateView();

    /// <summary>The members of this class count, too.</summary>
    protected override int GetBindingDepth() => 2;
}
