using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Activities;

/// <summary>The window in which a single gift pack pops up. Open it with the pack.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "TimeLimitGifWindow1.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen2, SoundIdDef.UIClose)]
public sealed class TimeLimitGiftWindow : ShopWindow
{
    [GameObject("Gift")]
    public SceneObject Gift = null!;

    private TimeLimitGiftObj _item = null!;
    private TimeLimitGiftPage? _page;
    private TimtLimitGiftInfoPanel? _timeLimitGiftInfoPanel;
    private GameTimer? _timer;

    private bool IsOnceGift => _item.GiftClass == TimeLimitGiftClass.OnceGift;

    /// <summary>Closes the window. A pack that is offered only once asks for confirmation first.</summary>
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("Gift/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() =>
        _page!.IsShipping ? Task.CompletedTask
        : IsOnceGift && _item.State == GiftState.Open ? OpenAndShowInfoPanel()
        : CloseSelf();

    [Event(EventIdDef.CloseGiftInfoPanel)]
    public Task OnCloseGiftInfoPanel(IEvent e) => CloseSelf();

    /// <summary>The first of the goods that lands sends the bubble to the board.</summary>
    [Event(EventIdDef.UIMaterialAddComplete)]
    public void BubbleToScene(IEvent e)
    {
        if (e.TryGetContext<BubbleFromPart>(out var from) && from == BubbleFromPart.TimeLimitGift && _page!.IsShipping)
            _page.FinishShipping();
    }

    public Task CloseSelf() => ClosePanel();

    protected override async Task<bool> OnOpen(object? context)
    {
        _item = (TimeLimitGiftObj)context!;
        if ((_page = await CreateSubViewByGameObject<TimeLimitGiftPage>(Gift, _item)) == null)
            return false;
        _page.CloseAction = () => CloseSelf().Forget();
        _timer = AttachTimer(1, RefreshTimeEnd, isLooped: true);
        return await base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _page?.Recycle();
        _timeLimitGiftInfoPanel?.Recycle();
        return base.OnClose();
    }

    /// <summary>Closes when the pack's time is up, but not during its purchase. A pack that is offered only once has no time.</summary>
    private void RefreshTimeEnd()
    {
        if (_item.LeftTime >= 1 || _page!.IsShipping || GetModule<TimeLimitGiftModule>().GiftIdBeingPurchased == _item.GiftId)
            return;
        _timer?.Cancel();
        GameEvents.Dispatch(EventIdDef.GiftTimeEnd);
        if (!IsOnceGift)
            CloseSelf().Forget();
    }

    private async Task OpenAndShowInfoPanel()
    {
        if (_timeLimitGiftInfoPanel == null)
            _timeLimitGiftInfoPanel = await CreateSubView<TimtLimitGiftInfoPanel>(Transform);
        _timeLimitGiftInfoPanel?.SetVisible(true);
    }
}
