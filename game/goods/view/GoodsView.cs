using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// The view of an item on the board, and the base of all item views. The board scene opens it, forwards input and events to it, and
/// refreshes it after every change. It only reads the entity; the rules are in <see cref="GoodsModule"/>.
/// </summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/Goods.prefab", loadSync: true)]
public partial class GoodsView : GameObjectView
{
    private const float AppearAnimDuration = .7f;

    /// <summary>In units of the board, from the left corner of the tile to beyond the tallest picture.</summary>
    private const float ReachPerCell = 4.5f;

    [Component("/")]
    public GoodsMovement Movement = null!;

    [Component("/")]
    public PolygonCollider Collider = null!;

    [Component("/")]
    public PictureCollider? PictureCollider;

    [Component("/")]
    public LongPress LongPress = null!;

    [Component("/")]
    public EventPassOn EventPassOn = null!;

    private GoodsViewState _viewState;

    /// <summary>The item's side length in cells.</summary>
    private int _size = 1;

    public ulong EntityId { get; private set; }
    public GoodsEntity Entity { get; private set; } = null!;

    public GoodsContent? GoodsContent { get; private set; }

    /// <summary>Whether the item receives touches.</summary>
    public bool Interactive
    {
        get => Collider is { Enabled: true };
        set
        {
            Collider?.Enabled = value;
            PictureCollider?.Enabled = value;
        }
    }

    /// <summary>A drag on an item that is not movable pans the board.</summary>
    public bool Movable
    {
        get => Movement is { Movable: true };
        set
        {
            if (Movement == null)
                return;
            Movement.Movable = value;
            EventPassOn?.Enable = !value;
        }
    }

    /// <summary>The canvas for popups over the item; <see cref="UIObjectHigh"/> lies in front of it.</summary>
    protected RectTransform? UIObject { get; } = Screen.GetCanvasByViewLevel(UILevel.Object);
    protected RectTransform? UIObjectHigh { get; } = Screen.GetCanvasByViewLevel(UILevel.ObjectHigh);

    protected GoodsModule Board { get; } = GetModule<GoodsModule>();

    protected static IUIManager Screen => HotfixApp.Instance().GetUIManager();

    /// <summary>The world position from which popups are placed: the left corner of the entity's tile, even while the view is moving.</summary>
    public Vector3 PopupAnchor => Transform.Parent?.ToWorld(new(Entity.TileOrigin, 0)) ?? new(Entity.TileOrigin, 0);

    /// <summary>The item is being removed, so no new popup may be shown.</summary>
    protected bool IsDisappearing => _viewState == GoodsViewState.Disappear;

    /// <summary>The item has finished appearing and is not being removed.</summary>
    protected bool IsReady => _viewState == GoodsViewState.Noraml;

    public void InitializeData(ulong entityId)
    {
        EntityId = entityId;
        Entity = HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId)!;
        Movement?.EntityId = entityId;
        _size = Entity?.GetIntProperty(GoodsPropertyType.Size) ?? 0;
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        if (context is not GoodsViewContext item)
        {
            Logger.Error(LogTagDef.View, "GoodsView context invalid");
            return false;
        }
        InitializeData(item.EntityId);
        if (Entity == null)
        {
            Logger.Warning(LogTagDef.View, "GoodsView has no entity {0}", item.EntityId);
            return false;
        }
        Transform.Reach = ReachPerCell * _size;
        await UpdateEffect();
        await CreateGoodsContent();
        LongPress?.OnStateChanged.Add(OnLongPressChanged);
        Enter(item.InitState);
        return true;
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        if (IsDisappearing)
        {
            Logger.Info(LogTagDef.View, "Refresh goods view when goods disappear");
            return true;
        }
        UpdateMaterial();
        Movable = Entity.Movable();
        // An unactivated item still takes taps, to show its notice. One on a cell that a lesson has banned does not.
        Interactive = Entity.State != GoodsState.Locked && !GetModule<BlockModule>().IsBanPlaceBlock(Entity.Location);
        await UpdateEffect();
        if (GoodsContent != null)
            await GoodsContent.Refresh();
        await UpdateView();
        return true;
    }

    protected override bool OnClose()
    {
        base.OnClose();
        LongPress?.RemoveAllListeners();
        GoodsContent?.StopAnimation();
        Transform.KillTweens();
        StopGlowAnim();
        GoodsContent?.StopIconAnim(immediately: true);
        RecycleEffect();
        _droppedEffect.Return();
        RecycleGoodsContent();
        foreach (var popup in _popups)
            popup.Recycle();
        return true;
    }

    /// <summary>Binds the members of every class from the derived view up to this one.</summary>
    protected override int GetBindingDepth()
    {
        int depth = 1;
        for (var type = GetType(); type != typeof(GoodsView); type = type.BaseType!)
            depth++;
        return depth;
    }

    /// <summary>Updates the popups and effects. Called after every refresh and at the end of a move.</summary>
    protected virtual Task UpdateView() => Task.CompletedTask;

    /// <summary>Called when the item has finished appearing; from now on it answers taps.</summary>
    protected virtual void AfterAppear()
    {
        _viewState = GoodsViewState.Noraml;
        PlayIdleAnimation();
    }

    /// <summary>Override it for an item that moves while nothing happens to it, such as one that invites a tap.</summary>
    protected virtual void PlayIdleAnimation() { }

    /// <summary>Override it to add an effect to the appear animation.</summary>
    protected virtual void PlayOtherAppearAnimation() { }

    /// <summary>Called for a newly merged item, which may open its popup without a tap.</summary>
    public virtual Task ShowInfo() => Task.CompletedTask;

    private void Enter(GoodsViewState state)
    {
        _viewState = state;
        if (state == GoodsViewState.Appear)
        {
            PlayAnimation(GoodsDef.AnimationNameAppear);
            GoodsContent?.PlayCreateEffect();
            PlayOtherAppearAnimation();
            AttachTimer(AppearAnimDuration, FinishAppearing);
        }
        else if (state == GoodsViewState.Noraml)
        {
            GoodsContent?.StopCreateEffect();
            AfterAppear();
        }
    }

    /// <summary>An item that was merged while it was still appearing must stay in the state Disappear.</summary>
    private void FinishAppearing()
    {
        if (_viewState == GoodsViewState.Appear)
            AfterAppear();
    }
}
