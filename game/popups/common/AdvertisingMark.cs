using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>"Watch a video to wait less."</summary>
public sealed class AdvertisingMark : UIItem
{
    [SubView("Image")]
    public VideoBubble Image = null!;

    private readonly int _showAdMinSecond = FunctionUtils.GetIntValue(FunctionIdDef.BuildShowAdMinSecond);

    /// <summary>It is there while a video is worth while and may be watched.</summary>
    public void UpdateView(long leftTime, AdvertisingType adType = AdvertisingType.BuildAd) =>
        Object.SetShown(leftTime >= _showAdMinSecond && AdvertisingUtils.CanShowAdvertising(adType));
}
