/*
 * Draws a count as a row of cells that share a fixed width. RefreshGridLayOut rebuilds the row
 * only when the total differs from the number of cells held, then switches each cell on or off.
 */
using GameEngine;

namespace Hotfix.Game.UI.Common;

/// <summary>A bar of equal cells, of which the first ones are lit.</summary>
[Asset("Assets/Bundles/UI/UICommon/CommonGridSlider/Prefabs/CommonComponentsGridSlider.prefab")]
public sealed class CommonComponentsGridSlider : UIItem
{
    private const float ContentWidth = 292,
        CellHeight = 57,
        Spacing = 2;

    [GameObject("SliderGridContent")]
    public SceneObject SliderGridContent = null!;
    private readonly List<CommonComponentsGrid> _cells = [];

    /// <summary>Shows the first <paramref name="leftCount"/> cells and animates the last of them.</summary>
    public async Task RefreshGridLayOut(int totalCount, int leftCount)
    {
        if (totalCount != _cells.Count)
            await ForceRebuildLayout(totalCount);
        for (int i = 0; i < _cells.Count; i++)
            _cells[i].SetActive(i < leftCount);
        if (leftCount > 0 && leftCount <= _cells.Count)
            _cells[leftCount - 1].PlayAnimation();
    }

    protected override bool OnClose()
    {
        RecycleGrid();
        return base.OnClose();
    }

    public async Task ForceRebuildLayout(int totalCount)
    {
        RecycleGrid();
        // The gaps are taken off first: 5 cells get (292 - 2 * 4) / 5 = 56.8 each and start 58.8
        // apart, so the last one ends at 292.
        float width = (ContentWidth - Spacing * (totalCount - 1)) / totalCount;
        for (int i = 0; i < totalCount; i++)
            await CreateGrid(i, width);
    }

    private async Task CreateGrid(int index, float width)
    {
        // A cell that cannot be created is left out of the list, so the count stays short and the
        // next refresh rebuilds the row.
        if (await CreateSubView<CommonComponentsGrid>(SliderGridContent.Transform) is not { } cell)
            return;
        cell.SetAnchorPosition(index * (width + Spacing), 0);
        cell.SetAnchorWidthAndHeight(width, CellHeight);
        _cells.Add(cell);
    }

    private void RecycleGrid()
    {
        foreach (var cell in _cells)
            cell.Recycle();
        _cells.Clear();
    }
}
