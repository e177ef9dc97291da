/*
 * Binds the main island's buttons to the windows they open and decides which of them are visible.
 * Most taps go through OpenWindow, which plays the tap animation and creates the window.
 * Visibility has two independent sources: InitUIDic registers elements for the progress locks of
 * the base class, while HideDisabledButtons and RefreshBottle set the Unavailable reason from
 * function values and the bottle's state. The shop mark and the look of the game task button are
 * handled separately, by RefreshShopMark and InitGameTaskButton.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Orders;
using Hotfix.Game.UI.Setting;
using Hotfix.Game.UI.Shop;
using Hotfix.Game.UI.Tasks;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// The main island's buttons: what they open, when they are shown, and their badges.
public sealed partial class MainHomePage
{
    private const string GameTaskIcon = "Assets/Bundles/UI/UIView/Home/Textures/CopyIcon5.png";
    /// <summary>
    /// On this platform id HideDisabledButtons hides the game task button, whatever its function
    /// value is.
    /// </summary>
    private const string PlatformWithoutGameTasks = "mobileqqgame";

    [GameObject(HeroButton)]
    public SceneObject ButtonHero = null!;

    [SubView(HeroButton + "/Badge", context: BadgeIdDef.HeroWindow)]
    public BadgeViewV1 BadgeHero = null!;

    [SubView(HeroButton + "/BadgeBG", context: BadgeIdDef.HeroWindow)]
    public BadgeViewV1 BadgeHeroBg = null!;

    [GameObject("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonShovel")]
    public SceneObject ButtonShovel = null!;

    /// <summary>
    /// A child of the shop button, so it can be seen only while that button is shown, even when
    /// RefreshShopMark has activated it.
    /// </summary>
    [GameObject(ShopButton + "/ImagePower")]
    public SceneObject ShopPowerObj = null!;

    [GameObject("PanelBG/ImageGoodsTaskContent/ButtonTask")]
    public SceneObject ButtonTask = null!;

    /// <summary>
    /// Parent of the top buttons below. While it is locked they are hidden with it, whatever their
    /// own reasons say.
    /// </summary>
    [GameObject(TopButtons)]
    public SceneObject ButtonContent = null!;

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
    public Task OnBtnHeroClick() => OpenWindow<HeroPanel>(ButtonHero);

    [ComponentEvent("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonShovel", ViewEventType.ButtonClick)]
    public Task OnBtnShovelClick() => OpenWindow<ShovelTipDialog>(ButtonShovel);

    /// <summary>No button is bound to this while the game has no friends to show.</summary>
    public Task OnBtnBuddyClick() => OpenWindow<BuddyPanel>(ButtonBuddy);

    [ComponentEvent("PanelBG/ImageGoodsTaskContent/ButtonTask", ViewEventType.ButtonClick)]
    public Task OnBtnTaskClick() => OpenWindow<DailyTaskDialog>(ButtonTask);

    [ComponentEvent(TopButtons + "/ButtonAd", ViewEventType.ButtonClick)]
    public Task OnBtnAdClick() => OpenWindow<DailyAdDialog>(ButtonAd);

    [ComponentEvent(TopButtons + "/ButtonNoAds", ViewEventType.ButtonClick)]
    public Task OnBtnNoAdsClick() => OpenWindow<NoAdsPanel>(ButtonNoAds);

    [ComponentEvent("PanelBG/PanelTop/ButtonGameTask", ViewEventType.ButtonClick)]
    public Task OnBtnGameTaskClick() => OpenWindow<GameTaskDialog>(ButtonGameTask);

    /// <summary>
    /// Opens the same window as the settings button, but calls CreateTopView directly, so no tap
    /// animation plays.
    /// </summary>
    [ComponentEvent(Head + "/BG", ViewEventType.ButtonClick)]
    public Task OnBtnHeadClick() => CreateTopView<SettingPanel>(GetDestroyCancellationToken());

    /// <summary>Moves the camera to the floating bottle.</summary>
    [ComponentEvent(TopButtons + "/ButtonBottle", ViewEventType.ButtonClick)]
    public void OnBtnBottleClick()
    {
        AnimationUtils.ResetAndPlay(ButtonBottle.Transform);
        GameEvents.Dispatch(EventIdDef.SceneMoveToBottle);
    }

    /// <summary>
    /// Both bottle events lead to a full recalculation from the modules, so the order in which they
    /// arrive does not matter.
    /// </summary>
    [Event(EventIdDef.AdBottleCreated)]
    public void OnAdBottleCreated(IEvent e) => RefreshBottle();

    [Event(EventIdDef.AdBottleReceived)]
    public void OnAdBottleReceived(IEvent e) => RefreshBottle();

    /// <summary>
    /// The payload must be true to enable the button; false or a missing payload disables it.
    /// </summary>
    [Event(EventIdDef.ShovelUpdated)]
    public void ShovelUpdated(IEvent e) => SetToolButton(ButtonShovel, e);

    private void HideDisabledButtons()
    {
        // The tests differ on purpose between the buttons: the ad button needs exactly 1, while
        // the other two are switched off by 0 alone. A value of 2 would hide ButtonAd but leave
        // ButtonNoAds visible. The reason is Unavailable because these buttons are also in
        // UiLockDic, where an unlock lifts only Locked.
        Buttons.Hide(ButtonAd, HideReason.Unavailable, FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) != 1);
        Buttons.Hide(ButtonNoAds, HideReason.Unavailable, FunctionUtils.GetTruncatedValue(FunctionIdDef.ISNoAdsPanelOpen) == 0);
        Buttons.Hide(
            ButtonGameTask,
            HideReason.Unavailable,
            FunctionUtils.GetTruncatedValue(FunctionIdDef.IsGameTaskOpen) == 0
                || GameApp.Instance().GetGameConfig().platformId == PlatformWithoutGameTasks
        );
    }

    protected override void InitUIDic()
    {
        // Must come first, because the base method clears the dictionary and would wipe entries
        // made before it. OnOpen calls this ahead of InitUIBocking, which skips any lock state
        // whose id has no entry here. A new lockable element therefore needs a line below, or its
        // lock has no effect on the page. The bottle has no entry, as RefreshBottle checks its
        // lock itself.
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

    /// <summary>
    /// Runs for a change of any festival, not just a shop one, since the mark is worked out afresh
    /// from the module.
    /// </summary>
    protected override void OnActivityStateRefresh(ActivityObj activity) => RefreshShopMark();

    /// <summary>Marks the shop button while a festival makes energy cheaper.</summary>
    private void RefreshShopMark() => ShopPowerObj.Active = ActivityModule.HasValidActivity(ActivityType.Shop, ignoreScene: false);

    /// <summary>Also checks the lock, because the bottle's state is stored on the device and may come from another account.</summary>
    private void RefreshBottle()
    {
        // A missing lock state gives null, which is not equal to true, so the bottle then counts
        // as locked and stays hidden.
        bool isUnlocked = GetModule<UiBlockingModule>().GetLockState(UiBlockType.AdBottle)?.IsUnLocked() == true;
        Buttons.Hide(
            ButtonBottle,
            HideReason.Unavailable,
            !isUnlocked || GetModule<AdBottleModule>().GetBottleState() != AdBottleState.Enable
        );
    }

    private async Task InitGameTaskButton()
    {
        // Only the value 2 swaps the picture; with any other value the button keeps the sprite and
        // time background of its prefab.
        if (FunctionUtils.GetTruncatedValue(FunctionIdDef.GameTaskIcon) != 2)
            return;
        ButtonGameTask.GetComponent<UIImage>()!.Sprite = await LoadAssetAsync<Sprite>(GameTaskIcon);
        // Runs after the load, so the time background stays until the new picture is in place.
        ButtonGameTaskTimeBg.Active = false;
    }
}
