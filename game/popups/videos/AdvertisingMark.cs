using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>The mark which shows that a video would shorten a wait.</summary>
public sealed class AdvertisingMark : UIItem
{
    [SubView("Image")]
    public VideoBubble Image = null!;

    private readonly int _showAdMinSecond = FunctionUtils.GetIntValue(FunctionIdDef.BuildShowAdMinSecond);

    /// <summary>Shows the mark while enough time is left and a video is available.</summary>
    public void UpdateView(long leftTime, AdvertisingType adType = AdvertisingType.BuildAd) =>
        Object.SetShown(leftTime >= _showAdMinSecond && AdvertisingUtils.CanShowAdvertising(adType));
}
