namespace Hotfix.Game.Modules;

/// <summary>Cell lists that lessons fill. They apply on every island until the lesson clears them.</summary>
public sealed partial class BlockModule
{
    private readonly List<Cell> _banPlaceBlocks = [];
    private readonly List<Cell> _needHideViewGoodsGrid = [];
    private List<Cell> _layerControllerGrids = [];

    // No item may be placed on a banned cell.
    public void AddBanPlaceBlock(Cell cell) => _banPlaceBlocks.Add(cell);

    public void ClearBanPlaceBlock() => _banPlaceBlocks.Clear();

    public bool IsBanPlaceBlock(Cell cell) => _banPlaceBlocks.Contains(cell);

    /// <summary>Draws the items on these cells above the lesson's shade. The caller's list is kept, and clearing empties it.</summary>
    public void AddLayerChangedGrids(List<Cell> grids) => _layerControllerGrids = grids;

    public void ClearLayerChangedGrid() => _layerControllerGrids.Clear();

    public bool IsContainerLayerChangeGrid(Cell cell) => _layerControllerGrids.Contains(cell);

    /// <summary>Hides the items on these cells. A cell that was added twice must be cleared twice.</summary>
    public void AddHideGoodsViewGrids(List<Cell> grids) => _needHideViewGoodsGrid.AddRange(grids);

    public void ClearHideGoodsViewGrids(List<Cell> grids) => grids.ForEach(cell => _needHideViewGoodsGrid.Remove(cell));

    public bool IsHideGoodsView(Cell cell) => _needHideViewGoodsGrid.Contains(cell);
}
