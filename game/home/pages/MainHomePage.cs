/*
 * Opens and closes the main island's page and connects it to the level-up triggers, the guide and
 * the user's head icon. Opening first hides disabled buttons, registers triggers and guide
 * elements and prepares the task list, then awaits the base page and the loads, and finally reads
 * the state of orders, tasks, shop and bottle. Closing stops the timer and takes the guide
 * elements back. A level-up can also start a camera tour, during which events hide the page.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Guide;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>The home page of the main island.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/MainHomePage.prefab")]
public sealed partial class MainHomePage : HomePage
{
    // Paths of template objects that have bound children.
    private const string Head = "PanelBG/PanelTop/Head";
    private const string TopButtons = "PanelBG/PanelTop/ButtonContent";
    private const string HeroButton = "PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonHero";
    private const string FoodButton = "PanelBG/PanelRightBottom/ImageVecButtonContent/ButtonFood";

    [SubView("PanelBG/PanelTop/ResourcesWorker", context: ResourceType.Worker)]
    public CoinAddCommon ResourcesWorker = null!;

    [SubView(Head + "/ResourcesPower", context: ResourceType.Power)]
    public CoinAddCommon PowerResources = null!;

    [SubView(Head + "/ResourcesPower/Progress/Add/Badge", context: BadgeIdDef.HomeActionButton)]
    public BadgeViewV1 BadgeAction = null!;

    [SubView(Head + "/ResourcesPower/BadgeAdPower", context: BadgeIdDef.HomeAdPowerIcon)]
    public BadgeViewV1 BadgeAdPowerIcon = null!;

    [SubView("PanelBG/PanelTop/ResourcesMagic", context: ResourceType.Key)]
    public CoinCommon MagicResources = null!;

    [SubView(Head + "/ResourcesExpSubPanel")]
    public PlayerExpSubPanel ExpSubPanel = null!;

    [Component(Head + "/BG/Mask/Icon")]
    public UIImage HeadIcon = null!;

    private readonly GuideModule _guideModule = GetModule<GuideModule>();

    protected override MusicIdDef Music => MusicIdDef.Home;

    [Event(EventIdDef.ChangeUserIcon)]
    public Task OnUserIconChanged(IEvent e) => RefreshHeadIcon();

    /// <summary>
    /// The steps before the first await run synchronously, so the task list has its item callbacks
    /// before anything can give it items. The base result is not used: unless a step throws, the
    /// page reports that it opened.
    /// </summary>
    protected override async Task<bool> OnOpen(object? context)
    {
        HideDisabledButtons();
        RegisterPopupTriggers();
        RegisterGuideElements();
        InitMainTask();
        await base.OnOpen(context);
        await RefreshHeadIcon();
        await InitGameTaskButton();
        await RefreshNoAdsTimeUpdate();
        // The page receives events only once it is open, so these read their state after the last await.
        RefreshOrderState();
        CheckAndOpenTaskEffect();
        CheckAndOpenGameTaskEffect();
        RefreshShopMark();
        RefreshBottle();
        return true;
    }

    /// <summary>
    /// Takes back the guide elements that opening registered, before the base page closes, so the
    /// guide is not left with the transforms of a closed page.
    /// </summary>
    protected override bool OnClose()
    {
        StopTimer();
        UnRegisterGuideElements();
        return base.OnClose();
    }

    private void RegisterPopupTriggers()
    {
        int sceneId = SceneModule.CurrentSceneId;
        AddTrigger(
            TriggerTypeDef.SceneLevelUp,
            new UTASceneLevelUp(sceneId, 0),
            new UTHCreateNonOverlayableTopView<LevelUpDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowLevelUpgrade)
        );
        // The camera tour is registered only on the main scene and only while its level is still
        // ahead. With showLevel 5, a page opened at level 4 adds the trigger, and one opened at
        // level 5 does not.
        int showLevel = FunctionUtils.GetIntValue(FunctionIdDef.ShowCameraSceneLevel);
        if (sceneId == SceneDef.MainSceneId && SceneModule.CurrentLevel < showLevel)
            AddTrigger(
                TriggerTypeDef.SceneLevelUp,
                new UTASceneLevelUp(sceneId, showLevel),
                new UTHFunctorAsync(OnLevelUpShowCamera, TriggerPriorityDef.SceneCameraMove)
            );
    }

    /// <summary>Plays the camera's tour animation while an overlay blocks all taps.</summary>
    private async Task OnLevelUpShowCamera(IUniversalTrigger trigger, CancellationToken token)
    {
        // The overlay is created before the page is hidden, so if its creation throws, the page
        // stays visible. The result can be null, hence the null check when it is recycled.
        var panel = await CreateTopView<GuideCameraPanel>(GetDestroyCancellationToken());
        HidePage(true);
        // The finally block shows the page again and recycles the overlay even when a wait is
        // cancelled or the animation throws. Without it the page would stay hidden behind an
        // overlay that blocks taps.
        try
        {
            await Wait.Milliseconds(1500, GetDestroyCancellationToken());
            AnimationUtils.ResetAndPlay(GameApp.Instance().SceneCamera!.Transform);
            await Wait.Milliseconds(900, GetDestroyCancellationToken());
        }
        finally
        {
            HidePage(false);
            panel?.Recycle();
        }

        // Hides or shows the page through an event rather than directly, and covers all its parts.
        // Each call with true needs a later call with false.
        static void HidePage(bool isHidden) =>
            GameEvents.Dispatch(EventIdDef.GuideUIOperate, new GuideHideMainHomePageMessage(isHidden, HideUIPosition.All));
    }

    /// <summary>
    /// A blank path only logs a warning and leaves the icon as it was. The sprite is assigned after
    /// the load has finished, so the old icon stays visible until then.
    /// </summary>
    private async Task RefreshHeadIcon()
    {
        string path = PlayerModule.GetNpcIconPath(PlayerModule.GetUserHeadId());
        if (string.IsNullOrWhiteSpace(path))
            Logger.Warning(LogTagDef.View, "RefreshHeadIcon invalid iconPath!");
        else
            HeadIcon.Sprite = await LoadAssetAsync<Sprite>(path);
    }

    /// <summary>
    /// Each id registered here must also appear in UnRegisterGuideElements. Note that the
    /// ButtonOrder id points at ButtonFood.
    /// </summary>
    private void RegisterGuideElements()
    {
        _guideModule.RegisterElement(GuideId.ButtonShop, ButtonShop.Transform);
        _guideModule.RegisterElement(GuideId.ButtonHero, ButtonHero.Transform);
        _guideModule.RegisterElement(GuideId.ButtonOrder, ButtonFood.Transform);
        _guideModule.RegisterElement(GuideId.HomeGoToButton, ButtonGoTo.Transform);
    }

    private void UnRegisterGuideElements()
    {
        _guideModule.UnRegisterElement(GuideId.ButtonShop);
        _guideModule.UnRegisterElement(GuideId.ButtonHero);
        _guideModule.UnRegisterElement(GuideId.ButtonOrder);
        _guideModule.UnRegisterElement(GuideId.HomeGoToButton);
    }
}
