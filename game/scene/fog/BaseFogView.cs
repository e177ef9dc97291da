using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Ostrel.Core.Extensions;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// The cloud over an area that is not open. It shows what the area waits for, answers a tap, and lifts when the area opens. It knows no rules.
/// </summary>
public abstract class BaseFogView : GameObjectView
{
    protected const string Click = "Click";
    protected const string LoopGlow = "Click_LoopGlow";

    /// <summary>The area is within reach.</summary>
    protected const string Thinning = "YunCengDongHua1";

    // The area is open. The second island has its own way.
    protected const string Lifting = "YunCengDongHua2";
    protected const string Melting = "YunWuXiaoShi";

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

    /// <summary>Popups stand over the middle of the cloud.</summary>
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

    /// <summary>The area is open. Ends when the cloud has gone and the items of the area can be used.</summary>
    public abstract Task OnActivateArea();

    /// <summary>The player has turned to another cloud: this one stops to nod.</summary>
    [Event(SysEventIdDef.FogClick)]
    public void OnFogClick(IEvent e)
    {
        if (!e.TryGetContext<int>(out var areaId) || areaId == Area.Id || !IsPlaying(Click))
            return;
        if (Area.State != AreaState.Locked)
            RenewAnimationToken();
        Animation.Reset();
    }

    protected override int GetBindingDepth() => 2;

    /// <summary>There is no fog over an open area.</summary>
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

    /// <summary>Ends with the clip.</summary>
    protected Task Play(string clipName) => Play(clipName, GetDestroyCancellationToken());

    /// <summary>The same, but a tap on another cloud ends it, and all that was to follow.</summary>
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

    /// <summary>The thin cloud has a picture of its own.</summary>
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
