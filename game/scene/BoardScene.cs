using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// An island on the screen. It decides nothing: the rules of the board change the items and tell of it, and the scene shows what they tell.
/// This file opens and closes it; each other one answers the events of one subject.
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

    /// <summary>Fog and signs on land for sale.</summary>
    [Component("Board/AirLayer")]
    public Transform AirLayer = null!;

    /// <summary>What is not needed now waits here, unseen.</summary>
    [Component("CacheLayer")]
    public Transform CacheLayer = null!;

    // Popups stand above the items to which they belong, so their canvases lie in the world of the board.
    [Component("Board/UIObject")]
    public RectTransform UIObject = null!;

    [Component("Board/UIObjectHigh")]
    public RectTransform UIObjectHigh = null!;

    [Component("Board/FloatUIObject")]
    public RectTransform FloatUIObject = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly BlockModule _blockModule = GetModule<BlockModule>();

    private static IUIManager UI => HotfixApp.Instance().GetUIManager();

    /// <summary>What was under way when the player left has ended meanwhile.</summary>
    public void OnEnterScene()
    {
        RecycleOrphanViews();
        BuildingGoodsChanged();
        CreateBubbleViews().Forget(); // goods may have been granted while the island was loading
    }

    /// <summary>The classes of the islands have bound members and handlers of their own.</summary>
    protected override int GetBindingDepth() => 2;

    /// <summary>An island adds what only it has. Nothing hears events before all is there.</summary>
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
        if (!await CreateTools())
            return false;
        return true;
    }

    protected override bool OnClose()
    {
        base.OnClose();
        _guideTips.RecycleAll();
        Elves.Clear();
        RecycleAllGoods();
        RecycleBubbles();
        RecycleBalloonPackage();
        RecycleSpiritViews();
        RecycleTools();
        RecycleEffects();
        RecycleFogViews();
        RecycleBuyLands();
        UI.RemoveCanvas(UILevel.Object);
        return true;
    }

    protected static void SendLoadingEvent(LoadingType type, int loadingCount = 0, int loadFinishCount = 0) =>
        GameEvents.Dispatch(EventIdDef.UILoadingChange, new LoadingContext(type, loadingCount, loadFinishCount));

    private static GoodsEntity? GetGoods(ulong entityId) =>
        HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);

    /// <summary>When the board closes meanwhile, nothing goes on.</summary>
    protected Task Delay(int milliseconds) =>
        milliseconds < 1 ? Task.CompletedTask : Wait.Milliseconds(milliseconds, GetDestroyCancellationToken());

    protected Vector3 GetTileWorldPosition(Cell cell) => GoodsLayer.ToWorld(new(TilesUtils.GetTileOrigin(cell), 0));

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
