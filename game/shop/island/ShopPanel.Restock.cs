/*
 * Shows the countdown to the next restock of the island on screen and plays the page turn that
 * swaps the cells. InitRestock, called while the panel opens, starts a one-second loop that only
 * rewrites the text. The restock itself comes from ShopModule, either on its own timer, which
 * dispatches RefreshShopTimeEnd, or when RefreshShopClick asks for a paid one. Both routes end in
 * RefreshAnimationPlay.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The strip below the offers: the restock countdown and the buttons that shorten it.</summary>
public sealed partial class ShopPanel
{
    /// <summary>Seconds into the restock clip at which the page is invisible and its cells can be swapped.</summary>
    private const float PageTurned = .73f;

    [GameObject("Panel/RefreshTip")]
    public SceneObject RefreshTip = null!;

    [Component("Panel/RefreshTip/Time/RefreshTime")]
    public UIText RefreshTime = null!;

    [Component("Panel/RefreshTip/RefreshButton/RefreshCost")]
    public UIText RefreshCost = null!;

    [GameObject("Panel/RefreshTip/AdButton")]
    public SceneObject AdButton = null!;

    [SubView("Panel/RefreshTip/AdButton/AdImage")]
    public VideoIcon AdImage = null!;

    [GameObject("Panel/TouchBlocker")]
    public SceneObject TouchBlocker = null!;

    [Component("Panel/ScrollRect/Viewport/Content")]
    public Animation PageAnimation = null!;

    /// <summary>Set while the video runs and after it was watched: there is one per visit.</summary>
    private bool _isClickAd;
    private GameTimer? _timer;

    /// <summary>
    /// Held at zero, since the end can pass before the module's own one-second tick moves it on:
    /// with the end at 1000 and the clock at 1001 this gives 0, not -1.
    /// </summary>
    private long TimeLeft => Math.Max(0, _shopModule.EndRefreshTime - ServerClock.Now);

    /// <summary>Stops the countdown.</summary>
    public void RemoveTimer() => _timer?.Cancel();

    [ComponentEvent("Panel/RefreshTip/RefreshButton", ViewEventType.ButtonClick)]
    public Task OnRefreshClick() => _shopModule.CouldRefresh() ? _dialogs.Show<ShopRefreshWindow>() : ShowRechargePanel();

    [ComponentEvent("Panel/RefreshTip/AdButton", ViewEventType.ButtonClick)]
    public async Task OnBtnAdvanceClick()
    {
        if (_isClickAd)
            return;
        // Set before the await so that a second click during the video returns above. The result
        // then replaces it, and false makes the button usable again.
        _isClickAd = true;
        _isClickAd = await HotfixApp.Instance().GetAdManager().Watch(AdvertisingType.ShopAd, GetDestroyCancellationToken());
        if (!_isClickAd)
            return;
        // Comes before the check of Object, so that a watched video still counts when the panel is
        // gone by then.
        _shopModule.RefreshAddSpeed(FunctionUtils.GetIntValue(FunctionIdDef.BuildAdSpeedUp));
        if (Object == null)
            return;
        UpdateAdvance();
        SetTime();
    }

    [Event(EventIdDef.RefreshShopClick)]
    public Task RefreshShopClick(IEvent e) => _shopModule.RefreshShop(isPay: true) ? RefreshAnimationPlay() : Task.CompletedTask;

    /// <summary>Closes the open dialogs, which refer to the stock before the restock.</summary>
    [Event(EventIdDef.RefreshShopTimeEnd)]
    public Task OnShopTimeEnd(IEvent e)
    {
        _dialogs.HideAll();
        return RefreshAnimationPlay();
    }

    private void InitRestock()
    {
        RefreshCost.Value = _shopModule.RefreshCost.ToString();
        UpdateAdvance();
        SetTime();
        _timer = AttachTimer(1, SetTime, isLooped: true);
    }

    /// <summary>
    /// Evaluated at opening and after a watched video, not on each tick.
    /// </summary>
    private void UpdateAdvance() =>
        AdButton.Active =
            !_isClickAd
            && AdvertisingUtils.CanShowAdvertising(AdvertisingType.ShopAd)
            && TimeLeft >= FunctionUtils.GetIntValue(FunctionIdDef.BuildShowAdMinSecond);

    private void SetTime() => RefreshTime.Value = TimeFormatUtils.TimeStampFormat(TimeLeft);

    private async Task RefreshAnimationPlay()
    {
        SetTime();
        TouchBlocker.Active = true;
        // The clip is started without awaiting it, so that the wait for the page turn runs
        // alongside; the rest of it is awaited after the swap.
        var clip = PageAnimation.PlayUntilFinished("ShangDianShuaXin", GetDestroyCancellationToken());
        await Wait.Seconds(PageTurned, GetDestroyCancellationToken());
        RefreshShopItem();
        await clip;
        TouchBlocker.Active = false;
    }
}
