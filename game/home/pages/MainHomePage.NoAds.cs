/*
 * Runs the countdown on the no-ads button and swaps the picture on the energy badge.
 * RefreshNoAdsTimeUpdate sets everything from HasBuyNoAds and starts a looped timer;
 * OnNoAdsRefreshTime writes the time left, and at zero refreshes once more and announces the end.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// While the no-ads purchase runs, its button shows a countdown and the energy counter's video badge another picture.
public sealed partial class MainHomePage
{
    [GameObject(TopButtons + "/ButtonNoAds/TimeBg")]
    public SceneObject ButtonNoAdsTimeBg = null!;

    [Component(TopButtons + "/ButtonNoAds/TimeBg/Text")]
    public UIText ButtonNoAdsText = null!;

    [Component(Head + "/ResourcesPower/BadgeAdPower/ImageAdvertising/Image")]
    public UIImage BadgeAdPowerImage = null!;

    private GameTimer? _noAdsTimer;

    [ComponentEvent(Head + "/ResourcesPower/BadgeAdPower", ViewEventType.ButtonClick)]
    public Task OnBtnAdPowerClick() => OpenAdPower(PowerResources);

    [Event(EventIdDef.NoAdsBegin)]
    public Task OnNoAdsBegin(IEvent e) => RefreshNoAdsTimeUpdate();

    private async Task RefreshNoAdsTimeUpdate()
    {
        // Cancelled first, so a repeated NoAdsBegin does not leave two timers running.
        StopTimer();
        bool isRunning = PlayerModule.HasBuyNoAds(out _);
        ButtonNoAdsTimeBg.Active = isRunning;
        BadgeAdPowerImage.OverrideSprite = null;
        if (!isRunning)
            return;
        // Fills the text at once, as the timer's first tick comes a second later.
        OnNoAdsRefreshTime();
        _noAdsTimer = AttachTimer(1, OnNoAdsRefreshTime, isLooped: true);
        // Loaded last, so the countdown does not wait for the picture.
        BadgeAdPowerImage.OverrideSprite = await LoadAssetAsync<Sprite>(BadgeNoAdPowerIcon);
    }

    private void OnNoAdsRefreshTime()
    {
        long left = PlayerModule.NoAdsExpireTime - ServerClock.Now;
        if (left > 0)
        {
            ButtonNoAdsText.Value = TimeFormatUtils.TimeStampFormatNormal2(left);
            return;
        }
        // Runs up to its first await before the event is sent, so listeners of NoAdsEnd find the
        // timer already cancelled.
        RefreshNoAdsTimeUpdate().Forget();
        GameEvents.Dispatch(EventIdDef.NoAdsEnd);
    }

    private void StopTimer() => _noAdsTimer?.Cancel();
}
