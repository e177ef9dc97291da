using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// Base of the islands' home pages. It holds what they all share: counters, buttons, gifts and festivals. Each island's page adds its own
/// buttons and the targets that icons fly to.
/// </summary>
public abstract partial class HomePage : UIItem
{
    protected const string ButtonImageAnimationOnceName = "TongYongSuoFangOnce";
    protected const string BadgeNoAdPowerIcon = PathDef.PopupDir + "CommonBubble2-2.png";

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

    [GameObject("PanelBG/PanelTop")]
    public SceneObject PanelTop = null!;

    [GameObject("PanelBG/PanelRightBottom")]
    public SceneObject PanelRightBottom = null!;

    /// <summary>The triggers of locked buttons and of popups, which are removed when the page closes.</summary>
    private readonly List<IUniversalTrigger> _triggers = [];
    private GameTimer? _timer;
    private int _bgmId;

    /// <summary>The music that plays while the page is open.</summary>
    protected abstract MusicIdDef Music { get; }

    /// <summary>The world position to which a resource flies.</summary>
    public virtual Vector3 GetResourcesTargetPosition(ResourceType resourceType) =>
        resourceType switch
        {
            ResourceType.Diamond => DiamondResources.Icon.Transform.Position,
            ResourceType.Gold => GoldResources.Icon.Transform.Position,
            _ => Vector3.Zero,
        };

    /// <summary>The local position in the page to which a collected item flies.</summary>
    public virtual Vector3 GetFlyItemTargetPosition(GoodsTypeDef goodsType) => Vector3.Zero;

    /// <summary>The world position to which materials fly.</summary>
    public virtual Vector3 GetMaterialTargetPosition() => Vector3.Zero;

    /// <summary>Whether the page shows the button that stores materials.</summary>
    public virtual bool GetMaterialTargetState() => true;

    /// <summary>The world position to which new finds for the album fly.</summary>
    public virtual Vector3 GetHandBookTargetPosition() => Vector3.Zero;

    /// <summary>Whether the page shows an album button that new finds can fly to.</summary>
    public virtual bool GetHandBookTargetState() => false;

    /// <summary>The world position to which goods for other islands fly.</summary>
    public Vector3 GetGotoPosition() => GotoIcon.Position;

    [Event(EventIdDef.DropOtherSceneDataFinish)]
    public void OnBubbleDropOtherSceneFinish(IEvent e) => AnimationUtils.ResetThenPlayByName(GotoIcon, ButtonImageAnimationOnceName);

    /// <summary>Binds the members of this class as well as those of the page.</summary>
    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        _bgmId = PlayMusicById(Music);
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
        if (_bgmId > 0)
            StopMusic(_bgmId);
        _timer?.Cancel();
        CloseActivities();
        _triggers.ForEach(trigger => TriggerModule.RemoveTrigger(trigger));
        _triggers.Clear();
        return base.OnClose();
    }

    /// <summary>Registers a trigger that lasts until the page closes.</summary>
    protected void AddTrigger(TriggerTypeDef type, UniversalTriggerArgs args, UniversalTriggerHandler handler) =>
        _triggers.Add(TriggerModule.AddTrigger(type, args, handler));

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
