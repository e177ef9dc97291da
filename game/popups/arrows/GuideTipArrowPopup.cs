using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// The arrow over an item that a hint is about. The item's view shows and hides it; it also hides itself when the hint ends. Only one arrow
/// per hint is drawn, and that one keeps the role while it is on screen.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GuideTipsPopup.prefab")]
public sealed class GuideTipArrowPopup : ItemPopup
{
    private const float CheckSeconds = .3f;

    /// <summary>The part of the screen that the bars and buttons at its edges leave free.</summary>
    private static readonly Rect _inSight = new(150, 90, ScreenSize.Width - 300, ScreenSize.Height - 240);

    [GameObject("Image")]
    public SceneObject Arrow = null!;

    private readonly GuideTipsActionModule _hints = GetModule<GuideTipsActionModule>();
    private int _hint;

    private bool IsInSight => GameApp.Instance().SceneCamera is { } camera && _inSight.Contains(camera.WorldToScreen(Transform.Position));

    [Event(EventIdDef.FogUpdate)]
    public Task OnFogUpdate(IEvent e) => Refresh();

    [Event(EventIdDef.RunGuideGroup)]
    public Task OnRunGuideGroup(IEvent e) => Refresh();

    protected override Task<bool> OnOpen(object? context)
    {
        _hint = Entity.GoodsType switch
        {
            GoodsTypeDef.Material or GoodsTypeDef.MagicWand => ResourcesTypeDef.Star,
            GoodsTypeDef.ResourcesTree => ResourcesTypeDef.ResourcesTree,
            _ => ResourcesTypeDef.TreasureBox,
        };
        AttachTimer(CheckSeconds, UpdateArrow, isLooped: true);
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (!_hints.IsShowArrowTips(_hint))
            FadeOut();
        UpdateArrow();
        return base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        _hints.ReturnArrow(_hint, Entity.EntityId);
        return base.OnClose();
    }

    private void UpdateArrow()
    {
        Arrow.Active = Visible && IsInSight && _hints.TakeArrow(_hint, Entity.EntityId);
        if (!Arrow.Active)
            _hints.ReturnArrow(_hint, Entity.EntityId);
    }
}
