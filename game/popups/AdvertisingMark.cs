using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>"Watch a video to wait less." Players who bought their way out of videos see another picture.</summary>
public sealed class AdvertisingMark : UIItem
{
    private const string NoAdsImage = PathDef.PopupDir + "CommonBubble2-2.png";

    [Component("Image")]
    public UIImage Image = null!;

    private readonly PlayerModule _playerModule = GetModule<PlayerModule>();
    private readonly int _showAdMinSecond = FunctionUtils.GetIntValue(FunctionIdDef.BuildShowAdMinSecond);
    private Sprite? _oldSprite;

    /// <summary>It is there while a video is worth while and may be watched.</summary>
    public void UpdateView(long leftTime, AdvertisingType adType = AdvertisingType.BuildAd) =>
        Object.SetShown(leftTime >= _showAdMinSecond && AdvertisingUtils.CanShowAdvertising(adType));

    [Event(EventIdDef.NoAdsBegin)]
    public void OnNoAdsBegin(IEvent e) => Image.Sprite = LoadAsset<Sprite>(NoAdsImage);

    [Event(EventIdDef.NoAdsEnd)]
    public void OnNoAdsEnd(IEvent e) => Image.Sprite = _oldSprite;

    protected override Task<bool> OnOpen(object? context)
    {
        _oldSprite = Image.Sprite;
        if (_playerModule.HasBuyNoAds(out _))
            Image.Sprite = LoadAsset<Sprite>(NoAdsImage);
        return base.OnOpen(context);
    }
}
