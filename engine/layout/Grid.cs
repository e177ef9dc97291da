/*
 * Gives each child the same cell size and derives the grid's own size from the number of cells.
 * Place uses the child list that Measure collected, so Measure must run first.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>Lays out its children in cells of one size, row by row.</summary>
public class Grid : LayoutGroup
{
    [Field]
    private Vector2 _cell = new(100);

    [Field]
    private Vector2 _gap;

    [Field]
    private int _columns = 4;
    private readonly List<RectTransform> _children = [];

    public Vector2 Cell
    {
        get => _cell;
        set => Set(ref _cell, value);
    }
    public Vector2 Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }
    public int Columns
    {
        get => _columns;
        // Place and Length divide by the column count, so a value below 1 becomes 1.
        set => Set(ref _columns, Math.Max(1, value));
    }

    protected internal override void Measure(int axis)
    {
        GetChildren(_children);
        float room = Length(axis) + PaddingSum(axis);
        SetNeeds(axis, room, room, -1);
    }

    protected internal override void Place(int axis)
    {
        float start = StartOffset(axis, Length(axis));
        for (int i = 0; i < _children.Count; i++)
        {
            // With 4 columns, child 5 goes to column 5 % 4 = 1 and row 5 / 4 = 1.
            int cell = axis == 0 ? i % _columns : i / _columns;
            PlaceChild(_children[i], axis, start + cell * (_cell[axis] + _gap[axis]), _cell[axis]);
        }
    }

    private float Length(int axis)
    {
        // Rows are rounded up: 5 children in 4 columns need (5 + 3) / 4 = 2.
        int cells = axis == 0 ? Math.Min(_columns, _children.Count) : (_children.Count + _columns - 1) / _columns;
        // No gap follows the last cell. Without children this would be minus one gap, hence the
        // lower limit of 0.
        return Math.Max(0, cells * (_cell[axis] + _gap[axis]) - _gap[axis]);
    }
}
