/*
 * Sets up the page of the second island and says where icons fly on it. Opening awaits the base
 * page, then adds the popup triggers, registers the shop button with the guide and fills the
 * polishing corner, whose module and fields the other half of the class declares. Closing takes
 * the guide elements back. Tool buttons open their dialogs on a tap and follow update events,
 * while InitUIDic links lock types to the buttons and panels they govern. Level-ups and newly
 * unlocked areas open dialogs through triggers.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.UI.Home;

/// <summary>The home page of Murmur Isle: its level and title, tea and workers, tools, and the polishing corner.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/MysteryHomePage.prefab")]
public sealed partial class MysteryHomePage : HomePage
{
    private const string Top = "PanelBG/PanelTop";
    private const string ShovelButton = "PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonShovel";
    private const string SellButton = "PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonSell";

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

    /// <summary>
    /// The same object on which MysteryPlayerExpSubPanel shows the worn title, so experience flies
    /// to the title icon.
    /// </summary>
    [Component(Top + "/Head/Progress/Icon")]
    public Transform ExpIconTrans = null!;

    [GameObject(Top + "/ButtonContent/ButtonBuddy")]
    public SceneObject BuddyObj = null!;

    [GameObject(ShovelButton)]
    public SceneObject ButtonShovel = null!;

    [GameObject(SellButton)]
    public SceneObject ButtonSell = null!;

    [SubView(Top + "/Head/Badge", context: BadgeIdDef.HomeTitleButton)]
    public BadgeViewV1 BadgeTitle = null!;

    private readonly GuideModule _guideModule = GetModule<GuideModule>();

    protected override MusicIdDef Music => MusicIdDef.Mystery;
    protected override SceneObject[] LeftParts => [PanelActivityObj.Object, PanelLeftBottom];
    protected override SceneObject[] SidesOfLessons => [PanelRightBottom, PanelLeftBottom];

    /// <summary>
    /// The three ticket types share the shop button as their target, and polishing points fly to
    /// the icon beside the score bar. Types without an entry are left to the base page.
    /// </summary>
    public override Vector3 GetResourcesTargetPosition(ResourceType resourceType) =>
        resourceType switch
        {
            ResourceType.Exp => ExpIconTrans.Position,
            ResourceType.Power => PowerResources.Icon.Transform.Position,
            ResourceType.MaintainScore => MaintainItemIcon.Position,
            ResourceType.TicketLow or ResourceType.TicketMiddle or ResourceType.TicketHigh => ButtonShop.Transform.Position,
            _ => base.GetResourcesTargetPosition(resourceType),
        };

    /// <summary>
    /// Material kits land on the polishing button, in page-local coordinates with Z 0. For goods
    /// without an entry, the world origin is converted, which need not be the page's own origin.
    /// </summary>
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
    public Task OnBtnShovelClick() => OpenWindow<ShovelTipDialog>(ButtonShovel);

    [ComponentEvent(SellButton, ViewEventType.ButtonClick)]
    public Task OnBtnSellClick() => OpenWindow<SellTipDialog>(ButtonSell);

    /// <summary>
    /// Both tool events hand their context on unread; SetToolButton gets the button to change and
    /// the event.
    /// </summary>
    [Event(EventIdDef.ShovelUpdated)]
    public void ShovelUpdated(IEvent e) => SetToolButton(ButtonShovel, e);

    [Event(EventIdDef.SellUpdated)]
    public void SellUpdated(IEvent e) => SetToolButton(ButtonSell, e);

    protected override async Task<bool> OnOpen(object? context)
    {
        // Done before the first await, so the add button is already off while the base page opens.
        ButtonAddPower.Active = false;
        await base.OnOpen(context);
        RegisterPopupTriggers();
        _guideModule.RegisterElement(GuideId.IsLandShopButton, ButtonShop.Transform);
        // The maximum is reset before InitMaintainContext reads it; in the reverse order the bar
        // and its text would be drawn against the previous maximum.
        _maintainModule.ResetPointMax(isGuideComplete: false);
        InitMaintainContext();
        return true;
    }

    /// <summary>
    /// Besides the shop button registered on opening, this takes back MaintainButton, which is
    /// registered only after the first score change. The call is made in either case.
    /// </summary>
    protected override bool OnClose()
    {
        _guideModule.UnRegisterElement(GuideId.IsLandShopButton);
        _guideModule.UnRegisterElement(GuideId.MaintainButton);
        return base.OnClose();
    }

    protected override void InitUIDic()
    {
        // The base entries come first, so the assignments below win where a key is already
        // present. The indexer replaces such an entry, whereas Add on a dictionary would throw.
        base.InitUIDic();
        UiLockDic[UiBlockType.MysteryCollectionUi] = ButtonCollection;
        UiLockDic[UiBlockType.MysteryShopUi] = ButtonShop;
        UiLockDic[UiBlockType.MysteryShovelUi] = ButtonShovel;
        UiLockDic[UiBlockType.MysteryFriend] = BuddyObj;
        UiLockDic[UiBlockType.MysteryMaintain] = MaintainObj;
    }

    /// <summary>
    /// Registers two popups: the level-up dialog, which receives the trigger as its parameters, and
    /// the handler for unlocked areas, which first has to look up what to show.
    /// </summary>
    private void RegisterPopupTriggers()
    {
        AddTrigger(
            TriggerTypeDef.SceneLevelUp,
            new UTASceneLevelUp(SceneModule.CurrentSceneId, 0),
            new UTHCreateNonOverlayableTopView<MysteryLevelUpDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowLevelUpgrade)
        );
        AddTrigger(
            TriggerTypeDef.UnlockAnyArea,
            UniversalTriggerArgs.Empty,
            new UTHNonOverlayableFunctorAsync(OnUnlockArea, TriggerPriorityDef.ShowChain)
        );
    }

    /// <summary>Shows the goods that a newly reachable area asks for.</summary>
    private async Task OnUnlockArea(IUniversalTrigger trigger, CancellationToken token)
    {
        // Nothing is shown when the trigger carries another kind of result, when the area is not
        // found, or when its UnlockNpc is 0 or less.
        if (
            trigger.GetResult<UTRUnlockAnyArea>() is not { } result
            || GetModule<AreaModule>().GetArea(result.AreaId) is not { UnlockNpc: > 0 } area
        )
            return;
        // Waits until the dialog has been recycled, so the handler's task does not complete while
        // the dialog is still on screen. If no dialog was created, it completes at once.
        if (await CreateTopView<ChainUnlockDialog>(token, area.UnlockNpc) is { } dialog)
            await dialog.WaitForRecycle(token);
    }
}
