using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>The icon of a video button, which turns into the no-ads icon during no-ads time. Bind it to the image.</summary>
public class VideoIcon : UIItem
{
    private const string CostItemImageNoAds = PathDef.UICommonDir + "NOAds.png";

    private Sprite? _oldSprite;

    protected virtual string NoAdsImage => CostItemImageNoAds;

    private UIImage Image => Object.GetComponent<UIImage>()!;

    [Event(EventIdDef.NoAdsBegin)]
    public void OnNoAdsBegin(IEvent e) => Image.Sprite = LoadAsset<Sprite>(NoAdsImage);

    [Event(EventIdDef.NoAdsEnd)]
    public void OnNoAdsEnd(IEvent e) => Image.Sprite = _oldSprite;

    protected override Task<bool> OnOpen(object? context)
    {
        _oldSprite = Image.Sprite;
        if (GetModule<PlayerModule>().HasBuyNoAds(out _))
            Image.Sprite = LoadAsset<Sprite>(NoAdsImage);
        return base.OnOpen(context);
    }

    /// <summary>Restores the sprite, because the object may belong to a list cell that is reused.</summary>
    protected override bool OnClose()
    {
        if (Object != null && _oldSprite != null)
            Image.Sprite = _oldSprite;
        return base.OnClose();
    }
}
