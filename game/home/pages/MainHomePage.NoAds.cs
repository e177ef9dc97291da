using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// Time for which the player needs no videos: a countdown on the button, and another picture beside the energy.
public sealed partial class MainHomePage
{
    private const string BadgeNoAdPowerIcon = "Assets/Bundles/UI/UIView/Popup/Textures/CommonBubble2-2.png";

    [GameObject(TopButtons + "/ButtonNoAds/TimeBg")]
    public SceneObject ButtonNoAdsTimeBg = null!;

    [Component(TopButtons + "/ButtonNoAds/TimeBg/Text")]
    public UIText ButtonNoAdsText = null!;

    [Component(Head + "/ResourcesPower/BadgeAdPower/ImageAdvertising/Image")]
    public UIImage BadgeAdPowerImage = null!;

    private GameTimer? _noAdsTimer;

    [Event(EventIdDef.NoAdsBegin)]
    public Task OnNoAdsBegin(IEvent e) => RefreshNoAdsTimeUpdate();

    private async Task RefreshNoAdsTimeUpdate()
    {
        StopTimer();
        bool isRunning = PlayerModule.HasBuyNoAds(out _);
        ButtonNoAdsTimeBg.Active = isRunning;
        BadgeAdPowerImage.OverrideSprite = null;
        if (!isRunning)
            return;
        OnNoAdsRefreshTime();
        _noAdsTimer = AttachTimer(1, OnNoAdsRefreshTime, isLooped: true);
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
        RefreshNoAdsTimeUpdate().Forget();
        GameEvents.Dispatch(EventIdDef.NoAdsEnd);
    }

    private void StopTimer() => _noAdsTimer?.Cancel();
}
