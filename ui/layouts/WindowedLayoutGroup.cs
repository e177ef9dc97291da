using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout;

/// <summary>
/// A list of any length that has objects only for the part of it that is seen through the window of its scroll view.
/// All its items have the same size.
/// </summary>
/// <param name="along">The axis along which it grows: 0 to the right, 1 downwards.</param>
public abstract class WindowedLayoutGroup(int along) : LayoutGroup, IUpdated
{
    /// <summary>Units that nobody sees. What only touches the edge of the window is not seen either.</summary>
    private protected const float Nothing = .01f;

    private ScrollRect? _scrollRect;
    private RectTransform? _viewport;

    /// <summary>At first the nearest one above. If the list is its content, it gets as long as it needs to scroll.</summary>
    public ScrollRect? ScrollRect
    {
        get => _scrollRect;
        set
        {
            _scrollRect = value;
            if (Fit.Length == 0 && IsContent)
                Fit = along == 0 ? "x" : "y";
        }
    }

    /// <summary>The window, some object above the list; by default that of the scroll view. Without one all of the list counts as seen.</summary>
    public RectTransform? Viewport
    {
        get => _viewport ?? _scrollRect?.Viewport;
        set => _viewport = value;
    }

    public abstract int ItemCount { get; set; }

    /// <summary>The size of an item, and the room between two.</summary>
    protected abstract Vector2 Cell { get; }
    protected abstract Vector2 Space { get; }

    /// <summary>Items side by side, across the list.</summary>
    protected virtual int PerLine => 1;

    private bool IsContent => _scrollRect != null && _scrollRect.Content == Rect;

    public abstract void Update();

    protected override void OnAwake()
    {
        base.OnAwake();
        ScrollRect ??= Object.GetComponentInParent<ScrollRect>();
    }

    protected override void Measure(int axis)
    {
        float room = Length(axis) + PaddingSum(axis);
        SetNeeds(axis, room, room, -1);
    }

    /// <summary>Of all items together, without the padding.</summary>
    protected virtual float Length(int axis)
    {
        int cells = axis == along ? (ItemCount + PerLine - 1) / PerLine : Math.Min(PerLine, ItemCount);
        return Math.Max(0, cells * (Cell[axis] + Space[axis]) - Space[axis]);
    }

    /// <summary>How far from the left or the top an item begins.</summary>
    protected virtual float StartOf(int index, int axis)
    {
        int cell = axis == along ? index / PerLine : index % PerLine;
        return StartOffset(axis, Length(axis)) + cell * (Cell[axis] + Space[axis]);
    }

    protected virtual void PlaceItem(RectTransform item, int index)
    {
        for (int axis = 0; axis < 2; axis++)
            PlaceChild(item, axis, StartOf(index, axis) + (Cell[axis] - item.Size[axis]) * AlignmentFactor(axis));
    }

    /// <summary>What is seen, measured along the list from its start.</summary>
    private protected (float From, float To) FindWindow()
    {
        // Step by step, not through the world: there a popup that is just opening may have no size at all.
        float place = 0,
            scale = 1;
        Transform? at = Rect;
        for (; at is not null && !ReferenceEquals(at, Viewport); at = at.Parent)
        {
            place = at.LocalPosition[along] + place * at.LocalScale[along];
            scale *= at.LocalScale[along];
        }
        if (at is null || scale == 0)
            return (float.NegativeInfinity, float.PositiveInfinity);
        Rect own = Rect.Rect,
            window = Viewport!.Rect;
        float min = (window.Min[along] - place) / scale,
            max = (window.Max[along] - place) / scale;
        return along == 0 ? (min - own.Left, max - own.Left) : (own.Top - max, own.Top - min);
    }

    /// <summary>The items that are seen through this window: the first one, and the one after the last.</summary>
    private protected (int First, int End) FindSeen((float From, float To) window) =>
        (FirstFrom(window.From - Cell[along] + Nothing), FirstFrom(window.To - Nothing));

    private protected void ScrollToStart()
    {
        if (IsContent)
            _scrollRect!.NormalizedPosition = new(0, 1);
    }

    /// <summary>The first item that begins here or later.</summary>
    private int FirstFrom(float place)
    {
        int low = 0,
            high = ItemCount;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (StartOf(middle, along) < place)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}
