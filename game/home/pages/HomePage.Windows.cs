using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Hotfix.Game.UI.Album;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Mailbox;
using Hotfix.Game.UI.Setting;
using Hotfix.Game.UI.Shop;
using Hotfix.Game.UI.Travel;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// The buttons that all pages have, and the windows that they open.
public abstract partial class HomePage
{
    protected const string ShopButton = "PanelBG/PanelRightBottom/ButtonShop";
    private const string AlbumButton = "PanelBG/PanelRightBottom/ImageVecButtonContent/ButtonCollection";

    [GameObject(AlbumButton)]
    public SceneObject ButtonCollection = null!;

    [SubView(AlbumButton + "/Badge", context: BadgeIdDef.HomePhotoAlbumButton)]
    public BadgeViewV1 BadgeCollection = null!;

    [SubView(AlbumButton + "/BadgeBG", context: BadgeIdDef.HomePhotoAlbumButton)]
    public BadgeViewV1 BadgeCollectionBG = null!;

    [GameObject(ShopButton)]
    public SceneObject ButtonShop = null!;

    [SubView(ShopButton + "/Badge", context: BadgeIdDef.HomeShopButton)]
    public BadgeViewV1 BadgeShop = null!;

    [SubView(ShopButton + "/BadgeBG", context: BadgeIdDef.HomeShopButton)]
    public BadgeViewV1 BadgeShopBG = null!;

    [SubView("PanelBG/PanelTop/ButtonContent/ButtonMail/Badge", context: BadgeIdDef.HomeMailButton)]
    public BadgeViewV1 BadgeMail = null!;

    private MailPanel? _mailPanel;
    private PhotoGoodsInfoDialog? _photoGoodsInfoDialog;

    /// <summary>Guards against a second tap while the window is still being opened.</summary>
    private bool _isMailOpening,
        _isGoodsInfoOpening;

    /// <summary>False once an item is dragged after the long press.</summary>
    private bool _isGoodsInfoWanted;

    [ComponentEvent("PanelBG/PanelTop/ButtonContent/ButtonSetting", ViewEventType.ButtonClick)]
    public Task OnBtnSettingClick() => OpenWindow<SettingPanel>(ButtonSetting);

    [ComponentEvent("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonGoTo", ViewEventType.ButtonClick)]
    public Task OnBtnGoToClick() => OpenWindow<TravelDialog>(ButtonGoTo);

    [ComponentEvent("PanelBG/PanelGift/DailyGiftContent/ImageBG", ViewEventType.ButtonClick)]
    public Task OnBtnDailyGiftClick() => OpenWindow<DailyGiftWindow>(DailyGiftContent);

    [ComponentEvent(AlbumButton, ViewEventType.ButtonClick)]
    public Task OnBtnCollectClick() => OpenWindow<PhotoAlbumDialog>(ButtonCollection);

    /// <summary>Opens the shop on its first page other than the coin page, which the coin counter's plus opens.</summary>
    [ComponentEvent(ShopButton, ViewEventType.ButtonClick)]
    public async Task OnBtnShopClick()
    {
        if (await OpenWindow<ShopPanel>(ButtonShop) is { } shop)
            shop.ChangePage(shop.FindDefaultIndex(ShopType.Coin));
    }

    [ComponentEvent("PanelBG/PanelTop/ButtonContent/ButtonMail", ViewEventType.ButtonClick)]
    public async Task OnBtnMailClick()
    {
        if (_mailPanel != null || _isMailOpening)
            return;
        _isMailOpening = true;
        try
        {
            AnimationUtils.ResetAndPlay(ButtonMail.Transform);
            await GetModule<MailModule>().InitMailList();
            if (Object != null)
                _mailPanel = await CreateTopView<MailPanel>(GetDestroyCancellationToken());
        }
        finally
        {
            _isMailOpening = false;
        }
    }

    /// <summary>Shows an item's merge chain after a long press on the board.</summary>
    [Event(EventIdDef.PressShowHandBookInfo)]
    public async Task OnShowHandBookInfo(IEvent e)
    {
        if (_photoGoodsInfoDialog != null || _isGoodsInfoOpening)
            return;
        if (!e.TryGetContext<GoodsEntity>(out var item) || GetModule<PhotoAlbumModule>().TryGetState(item.GoodsId) == -1)
            return;
        _isGoodsInfoOpening = _isGoodsInfoWanted = true;
        try
        {
            _photoGoodsInfoDialog = await CreateTopView<PhotoGoodsInfoDialog>(GetDestroyCancellationToken(), item);
        }
        finally
        {
            _isGoodsInfoOpening = false;
        }
        if (!_isGoodsInfoWanted)
            _photoGoodsInfoDialog?.Recycle();
    }

    [Event(SysEventIdDef.GoodsMoving)]
    public void OnClosePhotoGoodsInfoDialog(IEvent e)
    {
        _isGoodsInfoWanted = false;
        _photoGoodsInfoDialog?.Recycle();
    }

    /// <summary>The medal below the energy counter opens the shop with the video, or tells how long its reel still sleeps.</summary>
    protected Task OpenAdPower(CoinAddCommon energy) =>
        PlayerModule.HasBuyNoAds(out _) ? CreateTopView<NoAdsPanel>(GetDestroyCancellationToken()) : energy.OnBtnAddClick();

    /// <summary>
    /// Disables a tool's button while the tool is in use on the board. The event's payload is true when the tool is back.
    /// </summary>
    protected static void SetToolButton(SceneObject button, IEvent e) =>
        button.GetComponent<UIButton>()!.Interactable = e.TryGetContext(out bool isBack) && isBack;

    protected Task<TWindow?> OpenWindow<TWindow>(SceneObject button)
        where TWindow : View
    {
        AnimationUtils.ResetAndPlay(button.Transform);
        return CreateTopView<TWindow>(GetDestroyCancellationToken());
    }
}
