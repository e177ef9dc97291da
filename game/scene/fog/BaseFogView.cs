using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Ostrel.Core.Extensions;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// The cloud over an area that is not activated. It shows the area's condition, answers taps, and clears when the area is activated. It
/// holds no rules.
/// </summary>
public abstract class BaseFogView : GameObjectView
{
    protected const string Click = "Click";
    protected const string LoopGlow = "Click_LoopGlow";

    /// <summary>The clip that thins the cloud when the area is unlocked.</summary>
    protected const string RevealClip = "YunCengDongHua1";

    // The clips that clear the cloud when the area is activated; Murmur Isle has its own.
    protected const string ClearClip = "YunCengDongHua2";
    protected const string MysteryClearClip = "YunWuXiaoShi";

    [Component("Fog")]
    public FogBehaviour FogBehaviour = null!;

    [Component("Fog")]
    public SpriteRenderer Fog = null!;

    [Component("Fog/Fog_Glow")]
    public SpriteRenderer FogGlow = null!;

    [Component("/")]
    public Animation Animation = null!;

    private CancellationTokenSource _animationToken = new();

    protected Area Area { get; private set; } = null!;
    protected GoodsModule GoodsModule { get; } = GetModule<GoodsModule>();

    protected static int CurrentLevel => GetModule<SceneModule>().CurrentLevel;
    protected static IUIManager UI => HotfixApp.Instance().GetUIManager();

    /// <summary>The canvas of the fog's popups.</summary>
    private static RectTransform? UIObject => UI.GetCanvasByViewLevel(UILevel.Object);

    public Vector3 GetWorldPosition() => Transform.Position;

    public Vector3 GetLocalPosition() => Transform.LocalPosition;

    public virtual Task OnClick()
    {
        Logger.Info(LogTagDef.View, "FogView Clicked");
        if (!IsPlaying(Click))
            Animation.Play(Click);
        return Task.CompletedTask;
    }

    /// <summary>Plays the clearing animation, then refreshes the views of the area's items.</summary>
    public abstract Task OnActivateArea();

    /// <summary>Stops this cloud's tap animation when another cloud is tapped.</summary>
    [Event(SysEventIdDef.FogClick)]
    public void OnFogClick(IEvent e)
    {
        if (!e.TryGetContext(out int areaId) || areaId == Area.Id || !IsPlaying(Click))
            return;
        if (Area.State != AreaState.Locked)
            RenewAnimationToken();
        Animation.Reset();
    }

    protected override int GetBindingDepth() => 2;

    /// <summary>Refuses to open for an activated area.</summary>
    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        Area = (Area)context!;
        if (Area.State == AreaState.Activated)
            return false;
        FogBehaviour.AreaId = Area.Id;
        return true;
    }

    protected override bool OnClose()
    {
        _animationToken.Cancel();
        return base.OnClose();
    }

    protected bool IsPlaying(string clipName) => Animation.Find(clipName) is { IsPlaying: true };

    /// <summary>Plays a clip and waits for its end.</summary>
    protected Task Play(string clipName) => Play(clipName, GetDestroyCancellationToken());

    /// <summary>Like <see cref="Play(string)"/>, but a tap on another cloud cancels the wait.</summary>
    protected Task PlayInterruptibly(string clipName) => Play(clipName, _animationToken.Token);

    protected async Task<T?> CreatePopup<T>()
        where T : UIObject => await CreateSubView<T>(UIObject, Area);

    protected void ShowPopup(UIObject? popup)
    {
        if (popup == null)
            return;
        popup.SetVisible(true);
        popup.SetPanelPosition(GetWorldPosition(), Vector2.Zero);
    }

    /// <summary>Switches to the picture of the thin cloud over an unlocked area.</summary>
    protected async Task ShowThinFog()
    {
        string folder = PathDef.FogDirs.GetValueOrDefault(GetModule<SceneModule>().CurrentSceneId, "");
        Fog.Sprite = FogGlow.Sprite = await LoadAssetAsync<Sprite>(PathUtils.Combine(folder, Area.FogResourceName));
    }

    private async Task Play(string clipName, CancellationToken token)
    {
        if (Animation.Find(clipName) is not { } clip)
            return;
        Animation.PlayFromStart(clip);
        await Wait.Seconds(clip.Length, token);
    }

    protected void RenewAnimationToken()
    {
        _animationToken.Cancel();
        _animationToken = new();
    }
}
