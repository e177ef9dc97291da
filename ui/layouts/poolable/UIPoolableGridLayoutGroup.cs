using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// Items in cells of one size. With <c>columns="4"</c> it grows downwards, with <c>rows="2"</c> to the right; with neither it has as many
/// columns as fit. A line is what is filled first: a row, or with <c>startAxis="vertical"</c> a column.
/// </summary>
public class UIPoolableGridLayoutGroup : UIPoolableLayoutGroup
{
    [Field("cell")]
    private Vector2 _cellSize = new(100);

    [Field]
    private Vector2 _gap;

    /// <summary>The fixed numbers of columns and rows; 0 means not fixed.</summary>
    [Field]
    private int _columns,
        _rows;

    [Field]
    private Direction _startAxis;

    [Field]
    private GridCorner _startCorner;

    /// <summary>The origin and the total size of the cells.</summary>
    private Vector2 _start,
        _extent;

    public Vector2 CellSize
    {
        get => _cellSize;
        set => Change(ref _cellSize, value);
    }
    public Vector2 Spacing
    {
        get => _gap;
        set => Change(ref _gap, value);
    }

    public GridConstraint Constraint
    {
        get =>
            _columns > 0 ? GridConstraint.FixedColumnCount
            : _rows > 0 ? GridConstraint.FixedRowCount
            : GridConstraint.Flexible;
        set
        {
            Change(ref _columns, value == GridConstraint.FixedColumnCount ? ConstraintCount : 0);
            Change(ref _rows, value == GridConstraint.FixedRowCount ? ConstraintCount : 0);
            FitToScrollView();
        }
    }

    /// <summary>The fixed number of columns or rows; at least 1.</summary>
    public int ConstraintCount
    {
        get;
        set
        {
            field = Math.Max(1, value);
            if (Constraint != GridConstraint.Flexible)
                Change(ref _columns > 0 ? ref _columns : ref _rows, field);
        }
    } = 2;

    public Direction StartAxis
    {
        get => _startAxis;
        set => Change(ref _startAxis, value);
    }

    /// <summary>The corner of the first item.</summary>
    public GridCorner StartCorner
    {
        get => _startCorner;
        set => Change(ref _startCorner, value);
    }

    private protected override int Along => Constraint == GridConstraint.FixedRowCount ? 0 : 1;

    /// <summary>The axis along a line, and the one along which lines follow each other.</summary>
    private protected int LineAxis => _startAxis == Direction.Vertical ? 1 : 0;
    private protected int StackAxis => 1 - LineAxis;

    private protected int CellsPerLine { get; private set; } = 1;
    private protected int Lines { get; private set; }
    private protected Vector2 Step => _cellSize + _gap;

    /// <summary>The extra space between the lines, along <see cref="StackAxis"/>.</summary>
    private protected virtual float RoomBetweenLines => 0;

    /// <summary>The placement step of a layout pass. Cells are positioned in the vertical step, when the grid's width is final.</summary>
    public virtual void SetCellsAlongAxis(int axis) => base.Place(axis);

    protected override void Place(int axis) => SetCellsAlongAxis(axis);

    protected override void OnFieldsSet()
    {
        base.OnFieldsSet();
        if (Constraint != GridConstraint.Flexible)
            ConstraintCount = _columns > 0 ? _columns : _rows;
    }

    protected override void Measure(int axis)
    {
        CountCells();
        if (Constraint == GridConstraint.Flexible && axis == 0)
        {
            SetNeeds(0, RoomFor(1), RoomFor((int)Math.Ceiling(Math.Sqrt(ItemCount))), -1);
            return;
        }
        float room = RoomFor(Math.Max(CellsOn(axis), axis == StackAxis ? Lines : 0));
        SetNeeds(axis, room, room, -1);

        float RoomFor(int cells) => LengthOf(cells, axis) + PaddingSum(axis);
    }

    private protected override void FindPlaces()
    {
        CountCells();
        for (int axis = 0; axis < 2; axis++)
        {
            _extent[axis] = LengthOf(axis == LineAxis ? Math.Min(CellsPerLine, ItemCount) : Lines, axis);
            _start[axis] = StartOffset(axis, _extent[axis]);
        }
    }

    private protected override Rect AreaOf(int index) => AreaAt(OffsetOf(index), _cellSize);

    private protected override void PlaceItem(RectTransform item, int index) => PlaceIn(item, AreaOf(index));

    private protected virtual int CountLines() => LinesFor(ItemCount, CellsPerLine);

    /// <summary>The offset of an item from the start corner.</summary>
    private protected virtual Vector2 OffsetOf(int index)
    {
        var (line, place) = Math.DivRem(index, CellsPerLine);
        return Step * (LineAxis == 0 ? new Vector2(place, line) : new Vector2(line, place));
    }

    /// <summary>Converts an offset from the start corner into a rectangle in the list.</summary>
    private protected Rect AreaAt(Vector2 offset, Vector2 size)
    {
        var mirrored = _extent - offset - size;
        float x = _startCorner is GridCorner.TopRight or GridCorner.BottomRight ? mirrored.X : offset.X,
            y = _startCorner is GridCorner.BottomLeft or GridCorner.BottomRight ? mirrored.Y : offset.Y;
        return new(_start.X + x, _start.Y + y, size.X, size.Y);
    }

    private protected void PlaceIn(RectTransform item, in Rect area)
    {
        for (int axis = 0; axis < 2; axis++)
            PlaceChild(item, axis, area.Min[axis], area.Size[axis]);
    }

    private protected void Change<T>(ref T field, T value)
    {
        Set(ref field, value);
        MarkItemsDirty();
    }

    private protected static int LinesFor(int cells, int perLine) => cells > 0 ? (cells - 1) / perLine + 1 : 0;

    private void CountCells()
    {
        CellsPerLine = Math.Max(1, Constraint == GridConstraint.Flexible ? CellsThatFit(LineAxis) : CellsOn(LineAxis));
        Lines = CountLines();
    }

    /// <summary>The number of columns (axis 0) or rows (axis 1): fixed across the scroll direction, as many as needed along it.</summary>
    private int CellsOn(int axis)
    {
        int across = Constraint == GridConstraint.Flexible ? CellsThatFit(0) : ConstraintCount;
        return axis == Along ? LinesFor(ItemCount, across) : across;
    }

    private int CellsThatFit(int axis) =>
        Step[axis] > 0
            ? Math.Max(1, (int)((Rect.Size[axis] - PaddingSum(axis) + _gap[axis] + .001f) / Step[axis]))
            : Math.Max(1, ItemCount);

    private float LengthOf(int cells, int axis) =>
        Math.Max(0, cells * Step[axis] - _gap[axis] + (axis == StackAxis ? RoomBetweenLines : 0));
}
