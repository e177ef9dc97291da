using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Optimized;

// How the live window follows the viewport, and the spacers that keep the live items in their places.
public abstract partial class UIOptimizedHorizontalOrVerticalLayoutGroup
{
    /// <summary>An item that ends this close to an edge counts as inside, because the mouse wheel stops there and the next item must still load.</summary>
    private const float Tolerance = .01f;

    /// <summary>A margin beyond both edges that counts as viewport, so that a full step of the mouse wheel is always loaded.</summary>
    [Field]
    private float _reach;
    private RectTransform? _viewport,
        _frontSpacer,
        _tailSpacer;

    /// <summary>The scroll view; by default the nearest ancestor.</summary>
    public ScrollRect? ScrollRect { get; set; }

    /// <summary>An ancestor of the list; by default the scroll view's viewport.</summary>
    public RectTransform? Viewport
    {
        get => _viewport ?? ScrollRect?.Viewport;
        set => _viewport = value;
    }

    public void Update()
    {
        ValidateFrontAndTailItems();
        ReleaseFreeItems();
    }

    /// <summary>Requests or releases one item at each end.</summary>
    public void ValidateFrontAndTailItems()
    {
        ValidateEnd(ItemPosition.Front, _front, _front + 1);
        ValidateEnd(ItemPosition.Tail, _tail - 1, _tail - 2);
    }

    /// <summary>The live indexes, ascending.</summary>
    public List<int> GetItemIndexesInViewport() => _front < 0 || _tail <= _front ? [] : [.. Enumerable.Range(_front, _tail - _front)];

    /// <summary>1: in view; 0: it crosses an edge; -1: it is beyond the edge, or not live.</summary>
    public int IsItemInViewport(int index)
    {
        if (!IsInWindow(index) || _items[index] is not { } item)
            return -1;
        if (index == _front)
            return -IsItemOutsideViewport(item, ItemPosition.Front);
        return index == _tail - 1 ? -IsItemOutsideViewport(item, ItemPosition.Tail) : 1;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ScrollRect ??= Object.GetComponentInParent<ScrollRect>();
        if (Fit.Length == 0)
            Fit = IsVertical ? "y" : "x";
        (_frontSpacer, _tailSpacer) = (CreateSpacer("__FRONT__"), CreateSpacer("__TAIL__"));
        SortItemsOrder();
    }

    private void ValidateEnd(ItemPosition position, int end, int neighbour)
    {
        if (!IsValidIndex(end) || _items[end] is not { } item)
            return;
        int outside = IsItemOutsideViewport(item, position);
        if (outside < 0)
            RequestItem(position);
        else if (
            outside > 0
            && GetItemRef(end) < 1
            && IsValidIndex(neighbour)
            && _items[neighbour] is { } next
            && IsItemOutsideViewport(next, position) >= 0
        )
            ReleaseItem(end);
    }

    /// <summary>1: wholly beyond the viewport's edge at that end; 0: it crosses the edge; -1: it leaves room for another item.</summary>
    private int IsItemOutsideViewport(RectTransform item, ItemPosition position)
    {
        var viewport = Viewport ?? throw new InvalidOperationException($"{Object.Path} has no viewport");
        // Sums local positions instead of using world space, where an opening window may have a scale of zero.
        float min = item.Rect.Min[_axis],
            max = item.Rect.Max[_axis];
        for (Transform? at = item; at is not null && !ReferenceEquals(at, viewport); at = at.Parent)
        {
            min = at.LocalPosition[_axis] + min * at.LocalScale[_axis];
            max = at.LocalPosition[_axis] + max * at.LocalScale[_axis];
        }
        bool isAtMaxEdge = IsVertical == (position == ItemPosition.Front);
        float edge = isAtMaxEdge ? viewport.Rect.Max[_axis] + _reach : viewport.Rect.Min[_axis] - _reach;
        var (innerBeyond, outerBeyond) = isAtMaxEdge ? (min - edge, max - edge) : (edge - max, edge - min);
        return innerBeyond > Tolerance ? 1
            : outerBeyond < Tolerance ? -1
            : 0;
    }

    private RectTransform CreateSpacer(string name)
    {
        var spacer = new SceneObject(name, Transform, rect: true).Rect!;
        spacer.SizeDelta = new Vector2(100).WithElement(_axis, 0);
        return spacer;
    }

    /// <summary>Adds an item's length to the spacer at its end (+1) or subtracts it (-1).</summary>
    private void AdjustSpacer(int index, int sign)
    {
        if (_front < index && index < _tail - 1 || (index <= _front ? _frontSpacer : _tailSpacer) is not { } spacer)
            return;
        spacer.SizeDelta = spacer.SizeDelta.WithElement(_axis, Math.Max(0, spacer.Size[_axis] + sign * (_items[index]!.Size[_axis] + Gap)));
    }

    private void ResetSpacer(RectTransform? spacer)
    {
        spacer?.SizeDelta = spacer.SizeDelta.WithElement(_axis, 0);
        MarkDirty();
    }

    private void SortItemsOrder()
    {
        foreach (var item in _items)
            item?.SiblingIndex = Transform.ChildCount - 1;
        _frontSpacer?.SetAsFirstSibling();
        _tailSpacer?.SiblingIndex = Transform.ChildCount - 1;
    }
}
