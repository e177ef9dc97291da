using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// An item on the board, and the base of all that can do more than lie there. The board scene opens it, tells it what the player and the rules do
/// with its item, and refreshes it after every change. It reads the item and shows it; what may happen to it, the rules know.
/// </summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/Goods.prefab", loadSync: true)]
public partial class GoodsView : GameObjectView
{
    private const float AppearAnimDuration = .7f;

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

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private GoodsViewState _viewState;

    /// <summary>Cells on each side.</summary>
    private int _size = 1;

    public ulong EntityId { get; private set; }
    public GoodsEntity Entity { get; private set; } = null!;

    /// <summary>Its picture.</summary>
    public GoodsContent? GoodsContent { get; private set; }

    /// <summary>Whether it takes touches.</summary>
    public bool Interactive
    {
        get => Collider is { Enabled: true };
        set
        {
            Collider?.Enabled = value;
            PictureCollider?.Enabled = value;
        }
    }

    /// <summary>A drag of one that stays where it is moves the board.</summary>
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

    /// <summary>The canvas for popups over the item, and the one in front of it.</summary>
    protected RectTransform? UIObject { get; } = Screen.GetCanvasByViewLevel(UILevel.Object);
    protected RectTransform? UIObjectHigh { get; } = Screen.GetCanvasByViewLevel(UILevel.ObjectHigh);

    protected static IUIManager Screen => HotfixApp.Instance().GetUIManager();

    /// <summary>The place in the world from which its popups are measured: the left corner of its tile, wherever the view is at the moment.</summary>
    public Vector3 PopupAnchor => Transform.Parent?.ToWorld(new(Entity.TileOrigin, 0)) ?? new(Entity.TileOrigin, 0);

    /// <summary>On its way out; nothing new is shown on it.</summary>
    protected bool IsDisappearing => _viewState == GoodsViewState.Disappear;

    /// <summary>It has come up and is not about to go.</summary>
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
        // An item that is not free yet still says what it is; one on a cell that a lesson has banned does not.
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
        _droppedEffect.GiveBack();
        RecycleGoodsContent();
        foreach (var popup in _popups)
            popup.Recycle();
        return true;
    }

    /// <summary>The members of this class are bound for all that derive from it.</summary>
    protected override int GetBindingDepth()
    {
        int depth = 1;
        for (var type = GetType(); type != typeof(GoodsView); type = type.BaseType!)
            depth++;
        return depth;
    }

    /// <summary>Shows what the item has beside its picture: after every change, and when it lies still again.</summary>
    protected virtual Task UpdateView() => Task.CompletedTask;

    /// <summary>It has come up and answers from now on.</summary>
    protected virtual void AfterAppear() => _viewState = GoodsViewState.Noraml;

    /// <summary>For items that come up with more than their picture.</summary>
    protected virtual void PlayOtherAppearAnimation() { }

    /// <summary>The item was made for the player to look at.</summary>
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

    /// <summary>An item that was merged away while it still came up stays on its way out.</summary>
    private void FinishAppearing()
    {
        if (_viewState == GoodsViewState.Appear)
            AfterAppear();
    }
}
