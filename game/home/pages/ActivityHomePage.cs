using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Album;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>The page of festival islands: their energy, the album and the shop.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/ActivityHomePage.prefab")]
public sealed class ActivityHomePage : HomePage
{
    private const string Top = "PanelBG/PanelTop";
    private const string AlbumButton = "PanelBG/PanelRightBottom/ImageVecButtonContent/ButtonCollection";
    private const string ShopButton = "PanelBG/PanelRightBottom/ButtonShop";
    private const string BadgeNoAdPowerIcon = PathDef.PopupDir + "CommonBubble2-2.png";

    [GameObject(Top)]
    public SceneObject PanelTop = null!;

    [GameObject("PanelBG/PanelRightBottom")]
    public SceneObject PanelRightBottom = null!;

    [SubView(Top + "/ResourcesPower", context: ResourceType.Power)]
    public CoinAddCommon PowerResources = null!;

    [Component(Top + "/ResourcesGold/Progress/Icon")]
    public Transform Icon = null!;

    [Component(Top + "/ResourcesDiamond/Progress/Icon")]
    public Transform DiamondIcon = null!;

    [Component(Top + "/ResourcesPower/Progress/Icon")]
    public Transform PowerIcon = null!;

    [GameObject(Top + "/ButtonContent/ButtonBuddy")]
    public SceneObject BuddyObj = null!;

    [GameObject(AlbumButton)]
    public SceneObject ButtonCollection = null!;

    [GameObject(ShopButton)]
    public SceneObject ButtonShop = null!;

    [SubView(Top + "/ButtonContent/ButtonMail/Badge", context: BadgeIdDef.HomeMailButton)]
    public BadgeViewV1 BadgeMail = null!;

    [SubView(AlbumButton + "/Badge", context: BadgeIdDef.HomePhotoAlbumButton)]
    public BadgeViewV1 BadgeCollection = null!;

    [SubView(AlbumButton + "/BadgeBG", context: BadgeIdDef.HomePhotoAlbumButton)]
    public BadgeViewV1 BadgeCollectionBG = null!;

    [SubView(ShopButton + "/Badge", context: BadgeIdDef.HomeShopButton)]
    public BadgeViewV1 BadgeShop = null!;

    [SubView(ShopButton + "/BadgeBG", context: BadgeIdDef.HomeShopButton)]
    public BadgeViewV1 BadgeShopBG = null!;

    [SubView(Top + "/ResourcesPower/Progress/Add/Badge", context: BadgeIdDef.HomeActionButton)]
    public BadgeViewV1 BadgeAction = null!;

    [SubView(Top + "/ResourcesPower/BadgeAdPower", context: BadgeIdDef.HomeAdPowerIcon)]
    public BadgeViewV1 BadgeAdPowerIcon = null!;

    [Component(Top + "/ResourcesPower/BadgeAdPower/ImageAdvertising/Image")]
    public UIImage BadgeAdPowerImage = null!;

    private int _bgmId;

    public override Vector3 GetResourcesTargetPosition(ResourceType resourceType) =>
        resourceType switch
        {
            ResourceType.Diamond => DiamondIcon.Position,
            ResourceType.Gold => Icon.Position,
            ResourceType.Power => PowerIcon.Position,
            ResourceType.Activity when ActivityDic.GetValueOrDefault(ActivityModule.GetIndex()) is var entry && entry != null =>
                entry.GetPosition(),
            _ => Vector3.Zero,
        };

    public override Vector3 GetFlyItemTargetPosition(GoodsTypeDef goodsType) => Transform.ToLocal(Vector3.Zero) with { Z = 0 };

    [ComponentEvent(AlbumButton, ViewEventType.ButtonClick)]
    public Task OnBtnCollectClick() => OpenWindow(ButtonCollection);

    [ComponentEvent(ShopButton, ViewEventType.ButtonClick)]
    public async Task OnBtnShopClick()
    {
        if (await OpenWindow(ButtonShop) is ShopPanel shop)
            shop.ChangePage(shop.FindDefaultIndex(ShopType.Coin));
    }

    [Event(EventIdDef.RawFlyItemToUIComplete)]
    public void OnRawFlyItemToUIComplete(IEvent e)
    {
        if (e.GetContext() is not GoodsTypeDef)
            Logger.Error(LogTagDef.View, "OnRawFlyItemToUIComplete invalid context!");
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        _bgmId = PlayMusicById(MusicIdDef.Pirate);
        await base.OnOpen(context);
        GetModule<MaintainModule>().ResetPointMax(isGuideComplete: false);
        if (PlayerModule.HasBuyNoAds(out _))
            BadgeAdPowerImage.Sprite = await LoadAssetAsync<Sprite>(BadgeNoAdPowerIcon);
        return true;
    }

    protected override bool OnClose()
    {
        if (_bgmId > 0)
            StopMusic(_bgmId);
        return base.OnClose();
    }

    protected override void InitWindows()
    {
        base.InitWindows();
        SetWindow(ButtonCollection, typeof(PhotoAlbumDialog));
        SetWindow(ButtonShop, typeof(ShopPanel));
    }

    protected override void InitUIDic()
    {
        base.InitUIDic();
        UiLockDic[UiBlockType.MysteryCollectionUi] = ButtonCollection;
        UiLockDic[UiBlockType.MysteryShopUi] = ButtonShop;
        UiLockDic[UiBlockType.MysteryFriend] = BuddyObj;
    }

    protected override void GMSetUiState(int targetUi, bool isShow)
    {
        if (targetUi is 1 or 4)
            PanelTop.Active = isShow;
        if (targetUi is 2 or 4)
            PanelActivityObj.Object.Active = isShow;
        if (targetUi is 3 or 4)
            PanelRightBottom.Active = isShow;
    }
}
