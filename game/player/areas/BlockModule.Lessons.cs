namespace Hotfix.Game.Modules;

/// <summary>Cells that lessons point out. They hold on every island until the lesson gives them back.</summary>
public sealed partial class BlockModule
{
    private readonly List<Cell> _banPlaceBlocks = [];
    private readonly List<Cell> _needHideViewGoodsGrid = [];
    private List<Cell> _layerControllerGrids = [];

    // Nothing may be put there.
    public void AddBanPlaceBlock(Cell cell) => _banPlaceBlocks.Add(cell);

    public void ClearBanPlaceBlock() => _banPlaceBlocks.Clear();

    public bool IsBanPlaceBlock(Cell cell) => _banPlaceBlocks.Contains(cell);

    /// <summary>Items there are drawn above the shade. The list stays the caller's, and clearing empties it.</summary>
    public void AddLayerChangedGrids(List<Cell> grids) => _layerControllerGrids = grids;

    public void ClearLayerChangedGrid() => _layerControllerGrids.Clear();

    public bool IsContainerLayerChangeGrid(Cell cell) => _layerControllerGrids.Contains(cell);

    /// <summary>Items there are not shown. A cell that was named twice must be given back twice.</summary>
    public void AddHideGoodsViewGrids(List<Cell> grids) => _needHideViewGoodsGrid.AddRange(grids);

    public void ClearHideGoodsViewGrids(List<Cell> grids) => grids.ForEach(cell => _needHideViewGoodsGrid.Remove(cell));

    public bool IsHideGoodsView(Cell cell) => _needHideViewGoodsGrid.Contains(cell);
}
