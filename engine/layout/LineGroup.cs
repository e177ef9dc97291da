namespace GameEngine;

/// <summary>Lays out its children in a row or a column, each at its own size.</summary>
public abstract class LineGroup(int along) : LayoutGroup
{
    [Field]
    private float _gap;

    [Field]
    private bool _stretch;
    private readonly List<RectTransform> _children = [];

    public float Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }

    /// <summary>When set, the children fill the height of a row or the width of a column.</summary>
    public bool Stretch
    {
        get => _stretch;
        set => Set(ref _stretch, value);
    }

    protected internal override void Measure(int axis)
    {
        GetChildren(_children);
        float room = axis == along ? LengthOfAll() : 0;
        if (axis != along)
            foreach (var child in _children)
                room = Math.Max(room, SizeOf(child, axis));
        room += PaddingSum(axis);
        SetNeeds(axis, room, room, -1);
    }

    protected internal override void Place(int axis)
    {
        if (axis == along)
            PlaceAlong();
        else
            PlaceAcross(axis);
    }

    private void PlaceAlong()
    {
        float room = Rect.Size[along] - PaddingSum(along),
            length = LengthOfAll(),
            rest = Math.Max(0, room - length),
            shares = 0;
        foreach (var child in _children)
            shares += Share(child);
        float at = StartOffset(along, shares > 0 ? room : length);
        foreach (var child in _children)
        {
            float size = SizeOf(child, along);
            if (Share(child) > 0)
                size += rest * Share(child) / shares;
            PlaceChild(child, along, at, size);
            at += size + _gap;
        }
    }

    private void PlaceAcross(int axis)
    {
        float room = Rect.Size[axis] - PaddingSum(axis);
        foreach (var child in _children)
        {
            float size = Stretches(axis) ? room : SizeOf(child, axis);
            PlaceChild(child, axis, StartOffset(axis, size), size);
        }
    }

    private float LengthOfAll()
    {
        float length = _gap * Math.Max(0, _children.Count - 1);
        foreach (var child in _children)
            length += SizeOf(child, along);
        return length;
    }

    /// <summary>The size of a child before spare room is shared out.</summary>
    protected virtual float SizeOf(RectTransform child, int axis) => OwnSize(child, axis);

    /// <summary>Whether the children fill the group across the line.</summary>
    protected virtual bool Stretches(int axis) => _stretch;

    /// <summary>The child's weight when spare room along the line is shared out.</summary>
    protected virtual float Share(RectTransform child) =>
        child.GetComponent<LayoutItem>() is { Enabled: true } item ? Math.Max(0, item.Grow) : 0;
}
