using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Permanent;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// The view of an island. It holds no rules: it shows the changes that the modules announce by events. This file opens and closes it, and
/// each other file handles the events of one subject.
/// </summary>
public abstract partial class BoardScene : SceneView
{
    [Component("Board/BoardBG")]
    public BoardMovement BoardMovement = null!;

    [Component("BoardCamera")]
    public Camera BoardCamera = null!;

    /// <summary>The left corner of the cell 0, 0.</summary>
    [GameObject("Board/BoardBG/Origin")]
    public SceneObject Origin = null!;

    [Component("Board/GoodsLayer")]
    public Transform GoodsLayer = null!;

    /// <summary>The parent of the fog views and of the clouds over land for sale.</summary>
    [Component("Board/AirLayer")]
    public Transform AirLayer = null!;

    /// <summary>The inactive parent of pooled views that are not in use.</summary>
    [Component("CacheLayer")]
    public Transform CacheLayer = null!;

    // The canvases of the item popups. They lie in the board's world space, so popups pan and zoom with their items.
    [Component("Board/UIObject")]
    public RectTransform UIObject = null!;

    [Component("Board/UIObjectHigh")]
    public RectTransform UIObjectHigh = null!;

    [Component("Board/FloatUIObject")]
    public RectTransform FloatUIObject = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly BlockModule _blockModule = GetModule<BlockModule>();

    private static IUIManager UI => HotfixApp.Instance().GetUIManager();

    /// <summary>Catches up with what happened while the island was closed or loading. Called once the scene receives events.</summary>
    public void OnEnterScene()
    {
        CatchUpGoodsViews().Forget();
        BuildingGoodsChanged();
        CreateBubbleViews().Forget(); // goods may have been granted while the island was loading
        RefreshFogViews().Forget();
    }

    /// <summary>Binds the members of the island's own class as well as those of this one.</summary>
    protected override int GetBindingDepth() => 2;

    /// <summary>
    /// Creates what every island has; overrides add the rest. The scene receives no events until the opening has finished.
    /// </summary>
    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        CacheLayer.Object.Active = false;
        GameApp.Instance().SceneCamera = BoardCamera;
        TilesUtils.SetDefaultOrigin(Flat(Origin.Transform.LocalPosition));
        UI.AddCanvas(UILevel.Object, UIObject);
        UI.AddCanvas(UILevel.ObjectHigh, UIObjectHigh);
        UI.AddCanvas(UILevel.FloatUIObject, FloatUIObject);
        await CreateEffects();
        await CreateGoodsViews();
        await CreateBubbleViews();
        await CreateShovel();
        await CreateSellView();
        return true;
    }

    protected override bool OnClose()
    {
        base.OnClose();
        _guideTips.RecycleGuideArrows();
        Elves.RecycleAllActivityElf();
        RecycleAllGoods();
        RecycleBubbles();
        RecycleBalloonPackage();
        RecycleSpiritViews();
        RecycleShovel();
        RecycleSellView();
        RecycleEffects();
        RecycleResourceAddPopups();
        RecycleFogsViews();
        RecycleBuyLands();
        UI.RemoveCanvas(UILevel.Object);
        return true;
    }

    protected static void SendLoadingEvent(LoadingType type, int loadingCount = 0, int loadFinishCount = 0) =>
        GameEvents.Dispatch(EventIdDef.UILoadingChange, new LoadingContext(type, loadingCount, loadFinishCount));

    /// <summary>Waits, and cancels the caller when the board closes meanwhile.</summary>
    protected Task Delay(int milliseconds) =>
        milliseconds < 1 ? Task.CompletedTask : Wait.Milliseconds(milliseconds, GetDestroyCancellationToken());

    protected Vector3 GetTileWorldPosition(Cell cell) => GoodsLayer.ToWorld(new(TilesUtils.GetTileOrigin(cell), 0));

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
