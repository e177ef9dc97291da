using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Common.Badge;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// What lies over an island: counters, buttons, gifts and festivals. This is what all islands share; each has a page of its own that says the
/// rest, above all where things fly.
/// </summary>
public abstract partial class HomePage : UIItem
{
    protected const string ButtonImageAnimationOnceName = "TongYongSuoFangOnce";

    protected readonly SceneModule SceneModule = GetModule<SceneModule>();
    protected readonly PlayerModule PlayerModule = GetModule<PlayerModule>();
    protected readonly ActivityModule ActivityModule = GetModule<ActivityModule>();
    protected readonly UniversalTriggerModule TriggerModule = GetModule<UniversalTriggerModule>();

    [SubView("PanelBG/PanelTop/ResourcesGold", context: ResourceType.Gold)]
    public CoinAddCommon GoldResources = null!;

    [SubView("PanelBG/PanelTop/ResourcesDiamond", context: ResourceType.Diamond)]
    public CoinAddCommon DiamondResources = null!;

    [GameObject("PanelBG/PanelTop/ButtonContent/ButtonSetting")]
    public SceneObject ButtonSetting = null!;

    [GameObject("PanelBG/PanelTop/ButtonContent/ButtonMail")]
    public SceneObject ButtonMail = null!;

    [GameObject("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonGoTo")]
    public SceneObject ButtonGoTo = null!;

    [Component("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonGoTo/Image")]
    public Transform GotoIcon = null!;

    [SubView("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonGoTo/Badge", context: BadgeIdDef.HomeGotoButton)]
    public BadgeViewV1 BadgeGoto = null!;

    private GameTimer? _timer;

    /// <summary>Where gains of this kind fly, in the world.</summary>
    public virtual Vector3 GetResourcesTargetPosition(ResourceType resourceType) => Vector3.Zero;

    /// <summary>Where a collected item flies, in the page.</summary>
    public virtual Vector3 GetFlyItemTargetPosition(GoodsTypeDef goodsType) => Vector3.Zero;

    /// <summary>Where food and other materials fly, in the world.</summary>
    public virtual Vector3 GetMaterialTargetPosition() => Vector3.Zero;

    /// <summary>Where new things fly that the album takes, in the world.</summary>
    public virtual Vector3 GetHandBookTargetPosition() => Vector3.Zero;

    /// <summary>Whether there is an album to fly to.</summary>
    public virtual bool GetHandBookTargetState() => false;

    /// <summary>Where goods for other islands fly, in the world.</summary>
    public Vector3 GetGotoPosition() => GotoIcon.Position;

    [Event(EventIdDef.GMSetUiState)]
    public void OnGMSetUiState(IEvent e)
    {
        if (e.TryGetContext<(int, bool)>(out var state) && state is var (targetUi, isShow))
            GMSetUiState(targetUi, isShow);
    }

    [Event(EventIdDef.DropOtherSceneDataFinish)]
    public void OnBubbleDropOtherSceneFinish(IEvent e) => AnimationUtils.ResetThenPlayByName(GotoIcon, ButtonImageAnimationOnceName);

    /// <summary>Own handlers of the page and those of this class.</summary>
    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        InitWindows();
        CheckOtherSceneBubble();
        InitActivity();
        await InitGift();
        InitUIDic();
        InitUIBocking();
        SetTime();
        _timer = AttachTimer(1, SetTime, isLooped: true);
        return await base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _timer?.Cancel();
        CloseActivities();
        RemoveUnlockTriggers();
        return base.OnClose();
    }

    /// <summary>For stories, which want a free view: 1 is the top, 2 the left side, 3 the right side, 4 all.</summary>
    protected virtual void GMSetUiState(int targetUi, bool isShow) { }

    /// <summary>Goods that were won on another island fly in from the travel button.</summary>
    private void CheckOtherSceneBubble()
    {
        if (GetModule<BubbleModule>().GetAllBubbleData().Any(bubble => bubble.IsOtherSceneFlag))
            GameEvents.Dispatch(
                EventIdDef.CreateOtherSceneBubble,
                new Vector3(GameApp.Instance().UICamera!.WorldToScreen(GotoIcon.Position), 0)
            );
    }
}
