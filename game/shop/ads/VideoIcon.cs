using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The picture on a video button. During time without videos it shows that none will come. Bind it to the image.</summary>
public class VideoIcon : UIItem
{
    private Sprite? _oldSprite;

    protected virtual string NoAdsImage => PathDef.UICommonDir + "NOAds.png";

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

    /// <summary>The object may be a list's cell, which is used again.</summary>
    protected override bool OnClose()
    {
        if (Object != null && _oldSprite != null)
            Image.Sprite = _oldSprite;
        return base.OnClose();
    }
}
