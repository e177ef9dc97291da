using System.Numerics;
using Hotfix.Game.Behaviours;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// The visible part of an item: a picture, an animated figure, or nothing. It also owns the item's ground and decoration views.
/// </summary>
public abstract class GoodsContent : GameObjectView
{
    public const string GameObjectName = "Content";
    private static readonly Vector2 _groundOffset = new(0, -.55f),
        _groundOffsetOfTwo = new(0, -.4f);

    private GroundView? _groundView;
    private DecorationView? _decorationView;

    protected GoodsEntity Entity { get; private set; } = null!;

    public static GoodsMaterialType MaterialOf(GoodsState state) =>
        state switch
        {
            GoodsState.Locked => GoodsMaterialType.Locked,
            GoodsState.Unactivated => GoodsMaterialType.Unactivated,
            _ => GoodsMaterialType.Normal,
        };

    public GoodsMaterialType GetGoodsMaterialType() => MaterialOf(Entity.State);

    public GameEngine.Transform GetGoodsContentTransform() => Transform;

    /// <summary>Shows the sparkle with which islanders appear.</summary>
    public virtual void PlayCreateEffect() { }

    public virtual void StopCreateEffect() { }

    /// <summary>Replaces the picture.</summary>
    public abstract Task UpdateIcon(string path);
    public abstract void SetColor(GameEngine.Color color);

    public virtual void SetMaterial(GoodsMaterialType type) => _decorationView?.SetMaterial(type);

    /// <summary>Returns true when the clip has started.</summary>
    public abstract bool PlayAnimation(string name);
    public abstract void StopAnimation();

    /// <summary>Starts the merge preview: the picture leans towards the cell in a loop.</summary>
    public abstract void PlayIconAnim(Cell targetLocation);
    public abstract void StopIconAnim(bool immediately);
    public abstract void SetAlpha(float value);

    public async Task UpdateGround()
    {
        string ground = Entity.GetStringProperty(GoodsPropertyType.Ground);
        if (ground.Length == 0)
        {
            RecycleGround();
            return;
        }
        if (
            _groundView == null
            && await CreateSubView<GroundView>(Transform, PathUtils.Combine(PathDef.GoodsObjectDir, ground)) is { } made
        )
        {
            RecycleGround(); // a concurrent refresh may have created one meanwhile
            _groundView = made;
        }
        if (_groundView == null)
            return;
        await _groundView.SetMaterial(GetGoodsMaterialType());
        _groundView.SetLocalPosition(new(Entity.GetIntProperty(GoodsPropertyType.Size) > 1 ? _groundOffsetOfTwo : _groundOffset, 0));
    }

    /// <summary>Creates the decoration on first use; an existing one only gets its material updated.</summary>
    public async Task UpdateDecoration()
    {
        string decoration = Entity.GetStringProperty(GoodsPropertyType.Decoration);
        if (decoration.Length == 0)
            return;
        if (_decorationView == null)
            _decorationView = await CreateSubView<DecorationView>(Transform, PathUtils.Combine(PathDef.GoodsObjectDir, decoration));
        _decorationView?.SetMaterial(GetGoodsMaterialType());
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        Entity = (GoodsEntity)context!;
        Object.Name = GameObjectName;
        Object.GetComponent<GoodsEventHandler>()?.EntityId = Entity.EntityId;
        await UpdateGround();
        await UpdateDecoration();
        return await base.OnOpen(context);
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await UpdateGround();
        return await base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        RecycleGround();
        RecycleDecoration();
        return base.OnClose();
    }

    private void RecycleGround()
    {
        _groundView?.Recycle();
        _groundView = null;
    }

    private void RecycleDecoration()
    {
        _decorationView?.Recycle();
        _decorationView = null;
    }
}
