/*
 * Draws a row of equal steps and shows as many as are left. RefreshGridLayOut rebuilds the row
 * only when the total changes, waits for the build, then switches the steps on or off.
 */
using GameEngine;

namespace Hotfix.Game.UI.Common;

/// <summary>A bar of equal steps: so many of so many are left.</summary>
[Asset("Assets/Bundles/UI/UICommon/CommonGridSlider/Prefabs/CommonComponentsGridSlider.prefab")]
public sealed class CommonComponentsGridSlider : UIItem
{
    private const float ContentWidth = 292, Height = 57, Spacing = 2;

    [Component("SliderGridContent")] public RectTransform SliderGridContent = null!;
    private readonly List<CommonComponentsGrid> _grids = [];

    /// <summary>The steps that are being made, or the last ones that were.</summary>
    private Task _building = Task.CompletedTask;
    private int _totalCount, _leftCount;

    /// <summary>The last step that is left hops.</summary>
    public async Task RefreshGridLayOut(int totalCount, int leftCount)
    {
        // Kept in a field so that a call that waited for a build shows the newest count, not its
        // own older one.
        _leftCount = leftCount;
        if (totalCount != _totalCount)
            _building = ForceRebuildLayout(totalCount, _building);
        await _building;
        for (int i = 0; i < _grids.Count; i++)
            _grids[i].SetActive(i < _leftCount);
        if (_leftCount > 0 && _leftCount <= _grids.Count)
            _grids[_leftCount - 1].PlayAnimation();
    }

    protected override bool OnClose()
    {
        RecycleGrid();
        return base.OnClose();
    }

    private async Task ForceRebuildLayout(int totalCount, Task previous)
    {
        // Set before the first await, so a second call with the same total waits for this build
        // instead of starting another.
        _totalCount = totalCount;
        // Builds run one after the other, since they share the list of steps.
        await previous;
        RecycleGrid();
        // For 5 steps: (292 - 8) / 5 = 56.8 wide, placed 58.8 apart, so the last ends at 292.
        float width = (ContentWidth - Spacing * (totalCount - 1)) / totalCount;
        for (int i = 0; i < totalCount && await CreateSubView<CommonComponentsGrid>(SliderGridContent) is { } grid; i++)
        {
            grid.SetAnchoredPosition((width + Spacing) * i, 0);
            grid.SetAnchorWidthAndHeight(width, Height);
            _grids.Add(grid);
        }
    }

    private void RecycleGrid()
    {
        foreach (var grid in _grids)
            grid.Recycle();
        _grids.Clear();
    }
}
