using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Album;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Popup;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Home;

/// <summary>The page of Murmur Isle: its level and title, tea and workers, tools, album and shop. The polishing corner has a file of its own.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/MysteryHomePage.prefab")]
public sealed partial class MysteryHomePage : HomePage
{
    private const string Top = "PanelBG/PanelTop";
    private const string ShovelButton = "PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonShovel";
    private const string SellButton = "PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonSell";
    private const string AlbumButton = "PanelBG/PanelRightBottom/ImageVecButtonContent/ButtonCollection";
    private const string ShopButton = "PanelBG/PanelRightBottom/ButtonShop";

    [GameObject(Top)]
    public SceneObject PanelTop = null!;

    [GameObject("PanelBG/PanelRightBottom")]
    public SceneObject PanelRightBottom = null!;

    [GameObject("PanelBG/PanelLeftBottom")]
    public SceneObject PanelLeftBottom = null!;

    [SubView(Top + "/Head")]
    public MysteryPlayerExpSubPanel ExpSubPanel = null!;

    [SubView(Top + "/ResourcesPower", context: ResourceType.Power)]
    public CoinCommon PowerResources = null!;

    /// <summary>Hidden, since this island has no tea shop.</summary>
    [GameObject(Top + "/ResourcesPower/Progress/Add")]
    public SceneObject ButtonAddPower = null!;

    [SubView(Top + "/ResourcesWorker", context: ResourceType.Worker)]
    public CoinAddCommon ResourcesWorker = null!;

    [Component(Top + "/Head/Progress/Icon")]
    public Transform ExpIconTrans = null!;

    [Component(Top + "/ResourcesGold/Progress/Icon")]
    public Transform Icon = null!;

    [Component(Top + "/ResourcesDiamond/Progress/Icon")]
    public Transform DiamondIcon = null!;

    [GameObject(Top + "/ButtonContent/ButtonBuddy")]
    public SceneObject BuddyObj = null!;

    [GameObject(ShovelButton)]
    public SceneObject ButtonShovel = null!;

    [GameObject(SellButton)]
    public SceneObject ButtonSell = null!;

    [GameObject(AlbumButton)]
    public SceneObject ButtonCollection = null!;

    [GameObject(ShopButton)]
    public SceneObject ButtonShop = null!;

    [SubView(Top + "/Head/Badge", context: BadgeIdDef.HomeTitleButton)]
    public BadgeViewV1 BadgeTitle = null!;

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

    private readonly GuideModule _guideModule = GetModule<GuideModule>();

    /// <summary>The triggers of what pops up by itself on this island.</summary>
    private readonly List<IUniversalTrigger> _uts = [];
    private int _bgmId;

    public override Vector3 GetResourcesTargetPosition(ResourceType resourceType) =>
        resourceType switch
        {
            ResourceType.Diamond => DiamondIcon.Position,
            ResourceType.Gold => Icon.Position,
            ResourceType.Exp => ExpIconTrans.Position,
            ResourceType.Power => PowerResources.Icon.Transform.Position,
            ResourceType.MaintainScore => MaintainItemIcon.Position,
            ResourceType.TicketLow or ResourceType.TicketMiddle or ResourceType.TicketHigh => ButtonShop.Transform.Position,
            _ => Vector3.Zero,
        };

    public override Vector3 GetFlyItemTargetPosition(GoodsTypeDef goodsType) =>
        Transform.ToLocal(
            goodsType switch
            {
                GoodsTypeDef.MaintainItem => GetMaterialTargetPosition(),
                GoodsTypeDef.UnlimitedPower => PowerResources.Transform.Position,
                _ => Vector3.Zero,
            }
        ) with
        {
            Z = 0,
        };

    public override Vector3 GetMaterialTargetPosition() => HomeMaintenanceMaterialButton.Position;

    [ComponentEvent(ShovelButton, ViewEventType.ButtonClick)]
    public Task OnBtnShovelClick() => OpenWindow(ButtonShovel);

    [ComponentEvent(SellButton, ViewEventType.ButtonClick)]
    public Task OnBtnSellClick() => OpenWindow(ButtonSell);

    [ComponentEvent(AlbumButton, ViewEventType.ButtonClick)]
    public Task OnBtnCollectClick() => OpenWindow(ButtonCollection);

    [ComponentEvent(ShopButton, ViewEventType.ButtonClick)]
    public async Task OnBtnShopClick()
    {
        if (await OpenWindow(ButtonShop) is ShopPanel shop)
            shop.ChangePage(shop.FindDefaultIndex(ShopType.Coin));
    }

    [Event(EventIdDef.ShovelUpdated)]
    public void ShovelUpdated(IEvent e) => SetToolButton(ButtonShovel, e);

    [Event(EventIdDef.SellUpdated)]
    public void SellUpdated(IEvent e) => SetToolButton(ButtonSell, e);

    [Event(EventIdDef.GuideUIOperate)]
    public void OnGuideUIOperate(IEvent e)
    {
        if (!e.TryGetContext<GuideHideMainHomePageMessage>(out var message))
            return;
        var hidden = message.IsHide ? message.UIPosition : 0;
        SetActive(hidden != HideUIPosition.All);
        PanelTop.Active = PanelActivityObj.Object.Active = hidden != HideUIPosition.Top;
        PanelRightBottom.Active = PanelLeftBottom.Active = hidden != HideUIPosition.LeftAndRight;
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        _bgmId = PlayMusicById(MusicIdDef.Mystery);
        ButtonAddPower.Active = false;
        await base.OnOpen(context);
        RegisterPopupTriggers();
        _guideModule.RegisterElement(GuideId.IsLandShopButton, ButtonShop.Transform);
        _maintainModule.ResetPointMax(isGuideComplete: false);
        InitMaintainContext();
        return true;
    }

    protected override bool OnClose()
    {
        if (_bgmId > 0)
            StopMusic(_bgmId);
        _uts.ForEach(trigger => TriggerModule.RemoveTrigger(trigger));
        _uts.Clear();
        _guideModule.UnRegisterElement(GuideId.IsLandShopButton);
        _guideModule.UnRegisterElement(GuideId.MaintainButton);
        return base.OnClose();
    }

    protected override void InitWindows()
    {
        base.InitWindows();
        SetWindow(ButtonShovel, typeof(ShovelTipDialog));
        SetWindow(ButtonSell, typeof(SellTipDialog));
        SetWindow(ButtonCollection, typeof(PhotoAlbumDialog));
        SetWindow(ButtonShop, typeof(ShopPanel));
    }

    protected override void InitUIDic()
    {
        base.InitUIDic();
        UiLockDic[UiBlockType.MysteryCollectionUi] = ButtonCollection;
        UiLockDic[UiBlockType.MysteryShopUi] = ButtonShop;
        UiLockDic[UiBlockType.MysteryShovelUi] = ButtonShovel;
        UiLockDic[UiBlockType.MysteryFriend] = BuddyObj;
        UiLockDic[UiBlockType.MysteryMaintain] = MaintainObj;
    }

    protected override void GMSetUiState(int targetUi, bool isShow)
    {
        if (targetUi is 1 or 4)
            PanelTop.Active = isShow;
        if (targetUi is 2 or 4)
            PanelActivityObj.Object.Active = PanelLeftBottom.Active = isShow;
        if (targetUi is 3 or 4)
            PanelRightBottom.Active = isShow;
    }

    private void RegisterPopupTriggers() =>
        _uts.AddRange([
            TriggerModule.AddTrigger(
                TriggerTypeDef.SceneLevelUp,
                new UTASceneLevelUp(SceneModule.CurrentSceneId, 0),
                new UTHCreateNonOverlayableTopView<MysteryLevelUpDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowLevelUpgrade)
            ),
            TriggerModule.AddTrigger(
                TriggerTypeDef.UnlockAnyArea,
                UniversalTriggerArgs.Empty,
                new UTHNonOverlayableFunctorAsync(OnUnlockArea, TriggerPriorityDef.ShowChain)
            ),
        ]);

    /// <summary>Shows the goods for which an area waits that has just come into reach.</summary>
    private async Task OnUnlockArea(IUniversalTrigger trigger, CancellationToken token)
    {
        if (
            trigger.GetResult<UTRUnlockAnyArea>() is not { } result
            || GetModule<AreaModule>().GetArea(result.AreaId) is not { UnlockNpc: > 0 } area
        )
            return;
        if (await CreateTopView<ChainUnlockDialog>(token, area.UnlockNpc) is { } dialog)
            await dialog.WaitForRecycle(token);
    }
}
