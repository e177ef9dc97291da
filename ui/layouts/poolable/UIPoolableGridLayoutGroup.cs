using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>Items in cells of one size, row by row.</summary>
public class UIPoolableGridLayoutGroup() : UIPoolableLayoutGroup(along: 1)
{
    [Field("cell")]
    private Vector2 _cellSize = new(100);

    [Field]
    private Vector2 _gap;

    [Field]
    private int _columns = 4;

    public Vector2 CellSize
    {
        get => _cellSize;
        set => Set(ref _cellSize, value);
    }
    public Vector2 Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }
    public int Columns
    {
        get => _columns;
        set => Set(ref _columns, Math.Max(1, value));
    }

    protected override Vector2 Cell => _cellSize;
    protected override Vector2 Space => _gap;
    protected override int PerLine => _columns;

    protected override void PlaceItem(RectTransform item, int index)
    {
        for (int axis = 0; axis < 2; axis++)
            PlaceChild(item, axis, StartOf(index, axis), _cellSize[axis]);
    }
}
