using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// Offers to start building. A tap on the panel starts the work, one beside it closes the popup. Open it with the building site.
/// </summary>
public abstract class StartPopup : PanelPopup
{
    [SubView("PanelBG/TimeCountdown")]
    public TimeCountdownItem Countdown = null!;

    private Func<Task>? _sendCallBack;

    protected GoodsModule GoodsModule { get; } = GetModule<GoodsModule>();
    protected SceneModule SceneModule { get; } = GetModule<SceneModule>();

    /// <summary>The callback runs when the work has started.</summary>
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

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBackgroundClick()
    {
        FadeOutAndRecycle();
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Entity.EntityId);
    }

    /// <summary>A festival changes how long the work takes.</summary>
    [Event(EventIdDef.ActivityRefresh)]
    public void OnActivityRefresh(IEvent e) => UpdateView();

    /// <summary>Starts the work. Returns false, after telling the player why, when a worker or energy is missing.</summary>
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

    /// <summary>Shows the current time and price.</summary>
    protected abstract void UpdateView();

    /// <summary>Also binds the members of this base class.</summary>
    protected override int GetBindingDepth() => 2;
}
