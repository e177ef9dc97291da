using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Optimized;

/// <summary>
/// A list whose owner makes the objects: it is asked for each item that comes into the window, and gets it back when it leaves. It may answer
/// with nothing, or give something else first and the item later with <see cref="ReplaceItem"/>.
/// </summary>
public abstract class UIOptimizedHorizontalOrVerticalLayoutGroup(int along) : WindowedLayoutGroup(along)
{
    [Field]
    private float _gap;
    private readonly Dictionary<int, RectTransform> _items = [];
    private Vector2 _cell = new(100);
    private int _front,
        _tail;

    public float Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }

    /// <summary>Follow it with <see cref="ForceRebuildItems"/>.</summary>
    public override int ItemCount { get; set; }

    /// <summary>Nothing means "ask again in the next frame".</summary>
    public Func<int, RectTransform?>? OnItemRequest { get; set; }
    public Action<int, RectTransform>? OnItemRelease { get; set; }

    protected override Vector2 Cell => _cell;
    protected override Vector2 Space => new(_gap);

    /// <summary>Gives all objects back and asks for those that are seen.</summary>
    public void ForceRebuildItems()
    {
        ReleaseItems(0, 0);
        LayOut();
        if (IsLive)
            Update();
    }

    public void ClearItems()
    {
        ItemCount = 0;
        ReleaseItems(0, 0);
        ScrollToStart();
        MarkDirty();
    }

    /// <summary>Takes this object instead of what the owner gave first. For an item that is not shown any more, it goes back to the owner.</summary>
    public void ReplaceItem(int index, RectTransform item)
    {
        if (_items.Remove(index))
            Add(index, item);
        else
            OnItemRelease?.Invoke(index, item);
    }

    public override void Update()
    {
        var (first, end) = FindSeen(FindWindow());
        ReleaseItems(first, end);
        for (int i = first; i < end; i++)
        {
            if (!_items.ContainsKey(i) && !RequestItem(i))
                return;
            end = FindSeen(FindWindow()).End; // the first object tells how large the others are
        }
    }

    protected override void Place(int axis)
    {
        if (axis == 0)
            return;
        foreach (var (index, item) in _items)
            PlaceItem(item, index);
    }

    /// <summary>All but those in this range.</summary>
    private void ReleaseItems(int first, int end)
    {
        for (int i = _front; i < _tail; i++)
            if ((i < first || i >= end) && _items.Remove(i, out var item))
            {
                OnItemRelease?.Invoke(i, item);
                item.Object.Active = false;
            }
        (_front, _tail) = (first, end);
    }

    private bool RequestItem(int index)
    {
        if (OnItemRequest?.Invoke(index) is not { } item)
            return false;
        _tail = Math.Max(_tail, index + 1);
        Add(index, item);
        return true;
    }

    private void Add(int index, RectTransform item)
    {
        if (_items.Count == 0 && _cell != item.Size)
        {
            _cell = item.Size;
            LayOut();
        }
        _items.Add(index, item);
        if (item.Parent != Transform)
            item.SetParent(Transform, keepWorld: false);
        PlaceItem(item, index);
        item.Object.Active = true;
    }

    /// <summary>A list that got shorter scrolls back.</summary>
    private void LayOut()
    {
        MarkDirty();
        GameLoop.Current.Layout.LayOutAll();
    }
}

public class UIOptimizedHorizontalLayoutGroup() : UIOptimizedHorizontalOrVerticalLayoutGroup(along: 0);

public class UIOptimizedVerticalLayoutGroup() : UIOptimizedHorizontalOrVerticalLayoutGroup(along: 1);
