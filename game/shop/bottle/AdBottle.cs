/*
 * Switches between the bottle and a countdown, using one looping timer that runs only while the
 * countdown shows. RefreshTimeUpdate starts it on opening and again after a bottle is received;
 * OnRefreshTime redraws each second and stops it once the bottle is there. A click opens the video
 * dialog only while the bottle is visible.
 */
using GameEngine;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>The bottle in the surf of the main island, or the time until the next one comes.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/AdBottle.prefab")]
public sealed class AdBottle : UIObject
{
    [GameObject("ImageBottle/Image")]
    public SceneObject AdBottleImage = null!;

    [SubView("ImageBottle/Image/Image")]
    public VideoBubble AdImage = null!;

    [GameObject("ImageBottle/TimeBg")]
    public SceneObject TimeBg = null!;

    [Component("ImageBottle/TimeBg/Text")]
    public UIText TimeBgText = null!;

    private GameTimer? _timer;

    [ComponentEvent("ImageBottle", ViewEventType.ButtonClick)]
    public Task OnClick() => AdBottleImage.Active ? CreateTopView<FetchImmediatelyV1>(GetDestroyCancellationToken()) : Task.CompletedTask;

    /// <summary>
    /// AdBottleModule sends this after it has reported the video to AdvertisingUtils, whose
    /// cooldown is read again here.
    /// </summary>
    [Event(EventIdDef.AdBottleReceived)]
    public void OnBottleReceived(IEvent e) => RefreshTimeUpdate();

    protected override Task<bool> OnOpen(object? context)
    {
        RefreshTimeUpdate();
        return base.OnOpen(context);
    }

    private void RefreshTimeUpdate()
    {
        // Without this, a refresh during a countdown would leave two timers running.
        _timer?.Cancel();
        _timer = AttachTimer(1, OnRefreshTime, isLooped: true);
        // Has to follow the assignment, because it may cancel the new timer at once.
        OnRefreshTime();
    }

    private void OnRefreshTime()
    {
        AdvertisingUtils.TryGetShowAdvertisingLeftTime(AdvertisingType.BottleAd, out long left);
        // Either condition is enough. With 90 left and no video allowed, the time shows and the
        // timer runs on; with 0 left, the bottle appears.
        bool isThere = left < 1 || AdvertisingUtils.CanShowAdvertising(AdvertisingType.BottleAd);
        (AdBottleImage.Active, TimeBg.Active) = (isThere, !isThere);
        if (isThere)
            _timer?.Cancel();
        else
            TimeBgText.Value = TimeFormatUtils.TimeStampFormatNormal2(left);
    }
}
