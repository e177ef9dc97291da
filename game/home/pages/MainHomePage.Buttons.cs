using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Album;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Orders;
using Hotfix.Game.UI.Setting;
using Hotfix.Game.UI.Shop;
using Hotfix.Game.UI.Tasks;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// The buttons: what they open, when they are there, and what they show beside their picture.
public sealed partial class MainHomePage
{
    private const string GameTaskIcon = "Assets/Bundles/UI/UIView/Home/Textures/CopyIcon5.png";
    private const string PlatformWithoutGameTasks = "mobileqqgame";

    [GameObject(HeroButton)]
    public SceneObject ButtonHero = null!;

    [SubView(HeroButton + "/Badge", context: BadgeIdDef.HeroWindow)]
    public BadgeViewV1 BadgeHero = null!;

    [SubView(HeroButton + "/BadgeBG", context: BadgeIdDef.HeroWindow)]
    public BadgeViewV1 BadgeHeroBg = null!;

    [GameObject("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonShovel")]
    public SceneObject ButtonShovel = null!;

    [GameObject(AlbumButton)]
    public SceneObject ButtonCollection = null!;

    [SubView(AlbumButton + "/Badge", context: BadgeIdDef.HomePhotoAlbumButton)]
    public BadgeViewV1 BadgeCollection = null!;

    [SubView(AlbumButton + "/BadgeBG", context: BadgeIdDef.HomePhotoAlbumButton)]
    public BadgeViewV1 BadgeCollectionBG = null!;

    [GameObject(ShopButton)]
    public SceneObject ButtonShop = null!;

    [GameObject(ShopButton + "/ImagePower")]
    public SceneObject ShopPowerObj = null!;

    [SubView(ShopButton + "/Badge", context: BadgeIdDef.HomeShopButton)]
    public BadgeViewV1 BadgeShop = null!;

    [SubView(ShopButton + "/BadgeBG", context: BadgeIdDef.HomeShopButton)]
    public BadgeViewV1 BadgeShopBG = null!;

    [GameObject("PanelBG/ImageGoodsTaskContent/ButtonTask")]
    public SceneObject ButtonTask = null!;

    [GameObject(TopButtons)]
    public SceneObject ButtonContent = null!;

    [SubView(TopButtons + "/ButtonMail/Badge", context: BadgeIdDef.HomeMailButton)]
    public BadgeViewV1 BadgeMail = null!;

    [GameObject(TopButtons + "/ButtonBuddy")]
    public SceneObject ButtonBuddy = null!;

    [GameObject(TopButtons + "/ButtonAd")]
    public SceneObject ButtonAd = null!;

    [GameObject(TopButtons + "/ButtonNoAds")]
    public SceneObject ButtonNoAds = null!;

    [GameObject(TopButtons + "/ButtonBottle")]
    public SceneObject ButtonBottle = null!;

    [GameObject("PanelBG/PanelTop/ButtonGameTask")]
    public SceneObject ButtonGameTask = null!;

    [GameObject("PanelBG/PanelTop/ButtonGameTask/TimeBg")]
    public SceneObject ButtonGameTaskTimeBg = null!;

    [ComponentEvent(HeroButton, ViewEventType.ButtonClick)]
    public Task OnBtnHeroClick() => OpenWindow(ButtonHero);

    [ComponentEvent("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonShovel", ViewEventType.ButtonClick)]
    public Task OnBtnShovelClick() => OpenWindow(ButtonShovel);

    /// <summary>No button is bound to this while the game has no friends to show.</summary>
    public Task OnBtnBuddyClick()
    {
        AnimationUtils.ResetAndPlay(ButtonBuddy.Transform);
        return CreateTopView<BuddyPanel>(GetDestroyCancellationToken());
    }

    [ComponentEvent(AlbumButton, ViewEventType.ButtonClick)]
    public Task OnBtnCollectClick() => OpenWindow(ButtonCollection);

    /// <summary>What is sold for coins has a way of its own, the counter; here the rest of the shop opens.</summary>
    [ComponentEvent(ShopButton, ViewEventType.ButtonClick)]
    public async Task OnBtnShopClick()
    {
        if (await OpenWindow(ButtonShop) is ShopPanel shop)
            shop.ChangePage(shop.FindDefaultIndex(ShopType.Coin));
    }

    [ComponentEvent("PanelBG/ImageGoodsTaskContent/ButtonTask", ViewEventType.ButtonClick)]
    public Task OnBtnTaskClick() => OpenWindow(ButtonTask);

    [ComponentEvent(TopButtons + "/ButtonAd", ViewEventType.ButtonClick)]
    public Task OnBtnAdClick() => OpenWindow(ButtonAd);

    [ComponentEvent(TopButtons + "/ButtonNoAds", ViewEventType.ButtonClick)]
    public Task OnBtnNoAdsClick() => OpenWindow(ButtonNoAds);

    [ComponentEvent("PanelBG/PanelTop/ButtonGameTask", ViewEventType.ButtonClick)]
    public Task OnBtnGameTaskClick() => OpenWindow(ButtonGameTask);

    [ComponentEvent(Head + "/BG", ViewEventType.ButtonClick)]
    public Task OnBtnHeadClick() => CreateTopView<SettingPanel>(GetDestroyCancellationToken());

    /// <summary>The camera goes where the bottle floats.</summary>
    [ComponentEvent(TopButtons + "/ButtonBottle", ViewEventType.ButtonClick)]
    public void OnBtnBottleClick()
    {
        AnimationUtils.ResetAndPlay(ButtonBottle.Transform);
        GameEvents.Dispatch(EventIdDef.SceneMoveToBottle);
    }

    [Event(EventIdDef.AdBottleCreated)]
    public void OnAdBottleCreated(IEvent e) => RefreshBottle();

    [Event(EventIdDef.AdBottleReceived)]
    public void OnAdBottleReceived(IEvent e) => RefreshBottle();

    [Event(EventIdDef.ShovelUpdated)]
    public void ShovelUpdated(IEvent e) => SetToolButton(ButtonShovel, e);

    protected override void InitWindows()
    {
        base.InitWindows();
        SetWindow(ButtonHero, typeof(HeroPanel));
        SetWindow(ButtonShovel, typeof(ShovelTipDialog));
        SetWindow(ButtonFood, typeof(TheOrderPanel));
        SetWindow(ButtonCollection, typeof(PhotoAlbumDialog));
        SetWindow(ButtonShop, typeof(ShopPanel));
        SetWindow(ButtonTask, typeof(DailyTaskDialog));
        SetWindow(ButtonAd, typeof(DailyAdDialog));
        SetWindow(ButtonNoAds, typeof(NoAdsPanel));
        SetWindow(ButtonGameTask, typeof(GameTaskDialog));
        Buttons.Hide(ButtonAd, HideReason.Nothing, HomeSwitches.Get(FunctionIdDef.DailyAdEnable) != 1);
        Buttons.Hide(ButtonNoAds, HideReason.Nothing, HomeSwitches.Get(FunctionIdDef.ISNoAdsPanelOpen) == 0);
        Buttons.Hide(
            ButtonGameTask,
            HideReason.Nothing,
            HomeSwitches.Get(FunctionIdDef.IsGameTaskOpen) == 0 || GameApp.Instance().GetGameConfig().platformId == PlatformWithoutGameTasks
        );
    }

    protected override void InitUIDic()
    {
        base.InitUIDic();
        UiLockDic[UiBlockType.MagicUi] = MagicResources.Object;
        UiLockDic[UiBlockType.WorkerUi] = ResourcesWorker.Object;
        UiLockDic[UiBlockType.PowerUi] = PowerResources.Object;
        UiLockDic[UiBlockType.OrderUi] = ButtonFood;
        UiLockDic[UiBlockType.CollectionUi] = ButtonCollection;
        UiLockDic[UiBlockType.ShopUi] = ButtonShop;
        UiLockDic[UiBlockType.GotoUi] = ButtonGoTo;
        UiLockDic[UiBlockType.ShovelUi] = ButtonShovel;
        UiLockDic[UiBlockType.TaskUi] = ButtonTask;
        UiLockDic[UiBlockType.HeroUi] = ButtonHero;
        UiLockDic[UiBlockType.ButtonContent] = ButtonContent;
        UiLockDic[UiBlockType.ButtonFriend] = ButtonBuddy;
        UiLockDic[UiBlockType.ButtonAd] = ButtonAd;
        UiLockDic[UiBlockType.ButtonNoAds] = ButtonNoAds;
        UiLockDic[UiBlockType.GameTask] = ButtonGameTask;
    }

    protected override void OnActivityStateRefresh(ActivityObj activity) => RefreshShopMark();

    /// <summary>The shop sells energy for less while a festival of that kind goes on.</summary>
    private void RefreshShopMark() => ShopPowerObj.Active = ActivityModule.HasValidActivity(ActivityType.Shop, ignoreScene: false);

    /// <summary>The device may remember a bottle that this account has not unlocked.</summary>
    private void RefreshBottle()
    {
        bool isUnlocked = GetModule<UiBlockingModule>().GetLockState(UiBlockType.AdBottle)?.IsUnLocked() == true;
        Buttons.Hide(ButtonBottle, HideReason.Nothing, !isUnlocked || GetModule<AdBottleModule>().GetBottleState() != AdBottleState.Enable);
    }

    private async Task InitGameTaskButton()
    {
        if (HomeSwitches.Get(FunctionIdDef.GameTaskIcon) != 2)
            return;
        ButtonGameTask.GetComponent<UIImage>()!.Sprite = await LoadAssetAsync<Sprite>(GameTaskIcon);
        ButtonGameTaskTimeBg.Active = false;
    }
}
