using GameEngine;
using Hotfix.Game.Guide;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Guide;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Applies what lessons ask of the items and the camera. Each change lasts until the lesson undoes it.</summary>
public abstract partial class BoardScene
{
    /// <summary>The ground, which takes the drags that move the camera.</summary>
    [Component("Board/BoardBG")]
    public BoxCollider BoardCollider2D = null!;

    private readonly GuideTipViews _guideTips = new();

    /// <summary>While a lesson holds the camera nothing else may move it: the player could not bring the lesson's cells back.</summary>
    private bool IsCameraHeld => !BoardCollider2D.Enabled;

    [Event(EventIdDef.GuideGoodsOperate)]
    public void OnGuideGoodsOperate(IEvent e)
    {
        if (!e.TryGetContext<GuideChangedGoodsViewState>(out var change))
            return;
        foreach (var view in ViewsOf(change.Goods))
            view.Interactive = change.IsNormalState && view.Entity.State != GoodsState.Locked;
        foreach (var view in ViewsOf(change.FreeMoveGoods))
            view.SetSortingLayerRecursive(SortingLayers.Operation);
    }

    [Event(EventIdDef.GuideChangeGoodsLayer)]
    public void GuideSetGoodsLayer(IEvent e)
    {
        if (!e.TryGetContext<GuideChangeGoodsLayerMessage>(out var change))
            return;
        foreach (var view in ViewsOf(change.Eids))
        {
            view.SetSortingLayerRecursive(change.IsReset ? SortingLayers.Goods : SortingLayers.Operation);
            if (!change.MovesHeadTips)
                continue;
            (view as CropsGoods)?.ChangeGoodsHeadTipLayer(change.IsReset);
            (view as ArtGoods)?.ChangeGoodsHeadTipLayer(change.IsReset);
        }
    }

    [Event(EventIdDef.GuideBanGoodsMove)]
    public void OnGuideBanGoodsMove(IEvent e)
    {
        if (e.TryGetContext<GuideBanGoodsMovingMessage>(out var ban))
            foreach (var view in ViewsOf(GuideBoard.ItemIdsOn(ban.Grids)))
                view.Movable = ban.IsReset && view.Entity.Movable();
    }

    [Event(EventIdDef.SetSceneCameraDragState)]
    public void OnSetSceneCameraDragState(IEvent e)
    {
        if (!e.TryGetContext(out bool canDrag))
            return;
        BoardMovement.SetEnabledBroadChanged(canDrag);
        BoardCollider2D.Enabled = canDrag;
    }

    [Event(EventIdDef.MoveCameraLookTiles)]
    public void MoveCameraLookTiles(IEvent e)
    {
        if (e.TryGetContext<Cell>(out var cell))
            MoveSceneToLookGrid(cell);
    }

    public void MoveSceneToLookGrid(Cell cell) => MoveCameraTo(GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(cell), 0)));

    /// <summary>Shows the items that the finished lesson had hidden, and refreshes the views that may show a hint arrow now.</summary>
    [Event(EventIdDef.CompleteGuideGroup)]
    public async Task OnCompleteGuideGroup(IEvent e)
    {
        if (!e.TryGetContext(out int groupId))
            return;
        ShowDriftingOutsideOfLessons();
        var cells = GuideUtils.ParseHideGoodsViewGrids(groupId);
        foreach (var view in ViewsOf(GuideBoard.ItemIdsOn(cells)))
            view.SetVisible(true);
        _blockModule.ClearHideGoodsViewGrids(cells);
        await Wait.EndOfFrame(GetDestroyCancellationToken()); // another lesson may follow at once
        foreach (var view in ViewsOf(_goodsModule.GetAllGoods()))
            if (view is CollectionAbleGoods or ResourceTreeGoods or TreasureBoxGoods)
                await view.Refresh();
    }

    [Event(EventIdDef.ShowGuideArrowTips)]
    public Task OnShowGuideArrowTips(IEvent e) => e.TryGetContext(out int tipId) ? _guideTips.Show(this, tipId) : Task.CompletedTask;

    [Event(EventIdDef.RecycleGuideArrowTips)]
    public void OnRecycleGuideArrowTips(IEvent e)
    {
        if (e.TryGetContext(out int tipId))
            _guideTips.Recycle(tipId);
    }

    private IEnumerable<GoodsView> ViewsOf(IEnumerable<ulong> entityIds) => entityIds.Select(id => FindView(id)).OfType<GoodsView>();
}
