using GameEngine;
using Ostrel.Core.Loggers;

namespace Ostrel.UI.Layout.Optimized;

/// <summary>
/// A virtualized row or column of items of varying size, created by the owner's callbacks. Only the items near the viewport, the
/// live window, exist. The window changes by at most one item per end and frame, so items are requested in order and the list is
/// only as long as the items seen so far. Two spacers stand in for the released items.
/// </summary>
/// <param name="along">The axis along which it grows: 0 to the right, 1 downwards.</param>
public abstract partial class UIOptimizedHorizontalOrVerticalLayoutGroup(int along) : LineGroup(along), IUpdated
{
    public enum ItemPosition
    {
        Front,
        Tail,
    }

    private readonly int _axis = along;

    /// <summary>One slot for each index; those outside the live window are normally empty.</summary>
    private readonly List<RectTransform?> _items = [];
    private readonly Dictionary<int, int> _itemRefCount = [];

    [Field("estimate")]
    private int _estimateItemCount;

    /// <summary>The first live index (-1 if there is none) and the index after the last.</summary>
    private int _front = -1,
        _tail;

    public bool IsVertical => _axis == 1;

    /// <summary>Call <see cref="ForceRebuildItems"/> after changing the count.</summary>
    public int ItemCount { get; set; }

    /// <summary>The number of items that a rebuild requests at once. With 0 the list stays empty, because an empty window never grows.</summary>
    public int EstimateItemCount
    {
        get => _estimateItemCount;
        set => _estimateItemCount = value;
    }

    /// <summary>The callback that creates an item. If it returns null, the item is requested again in the next frame.</summary>
    public Func<int, RectTransform?>? OnItemRequest { get; set; }
    public Action<int, RectTransform>? OnItemRelease { get; set; }

    /// <summary>Where the live window begins, or where it will begin while it is empty.</summary>
    private int FirstIndex => IsInWindow(_front) ? _front : _tail;

    /// <summary>Releases all items and requests them again from the first live index, which keeps the scroll position.</summary>
    public void ForceRebuildItems()
    {
        if (ItemCount < _items.Count && ItemCount <= FirstIndex)
            ReleaseItemsAll();
        else
            ReleaseItemsFromFrontToEnd();
        while (_items.Count < ItemCount)
            _items.Add(null);
        for (int i = 0; i < Math.Min(_estimateItemCount, ItemCount); i++)
            RequestItem(_tail);
    }

    public void ClearItems()
    {
        ReleaseItemsAll();
        ItemCount = 0;
    }

    /// <summary>Also scrolls back to the start.</summary>
    public void ReleaseItemsAll()
    {
        for (int i = 0; i < _items.Count; i++)
            ReleaseItem(i);
        _items.Clear();
        _itemRefCount.Clear();
        (_front, _tail) = (-1, 0);
        ResetSpacer(_frontSpacer);
        ResetSpacer(_tailSpacer);
        Rect.AnchoredPosition = default;
    }

    /// <summary>Extends the live window by one item at that end.</summary>
    public RectTransform? RequestItem(ItemPosition itemPosition) =>
        itemPosition switch
        {
            ItemPosition.Front => RequestItem(_front - 1),
            ItemPosition.Tail => RequestItem(_tail),
            _ => throw new ArgumentOutOfRangeException(nameof(itemPosition)),
        };

    public RectTransform? RequestItem(int index)
    {
        if (index >= ItemCount || !IsValidIndex(index))
            return null;
        if (OnItemRequest == null)
        {
            Logger.Error("Item creator have not specified.");
            return null;
        }
        if (OnItemRequest(index) is not { } item)
            return null;
        _items[index] = item;
        Adopt(item);
        if (_front == index + 1)
            _front = index;
        if (_tail == index)
            (_front, _tail) = (_front == -1 ? index : _front, index + 1);
        SortItemsOrder();
        RebuildLayoutImmediately(); // an item that fits its content has its size only now
        AdjustSpacer(index, -1);
        RebuildLayoutImmediately();
        return item;
    }

    public void ReleaseItem(int index)
    {
        if (!IsValidIndex(index) || _items[index] is not { } item)
            return;
        AdjustSpacer(index, +1);
        if (_front == index)
            _front = index + 1;
        if (_tail == index + 1)
            _tail = index;
        ClampWindow();
        OnItemRelease?.Invoke(index, item);
        if (item != null)
            item.Object.Active = false;
        _items[index] = null;
        RebuildLayoutImmediately();
    }

    /// <summary>Requests an item that is not live. It is released in the next frame unless it is retained.</summary>
    public RectTransform? GetItemAtIndex(int index) => CheckIndex(index) ? _items[index] ?? RequestItem(index) : null;

    public void InsertItemAtFront(RectTransform item) => InsertItem(0, item);

    public void InsertItemAtTail(RectTransform item) => InsertItem(ItemCount, item);

    public void InsertItem(int index, RectTransform item)
    {
        if (index < 0 || index > _items.Count)
            throw new IndexOutOfRangeException($"Index out of range: {index}, expected: [0, {_items.Count}]");
        _items.Insert(index, item);
        Adopt(item);
        ItemCount++;
        PostProcessAfterItemInsert(index);
        RebuildLayoutImmediately();
    }

    public RectTransform? RemoveItemAtFront() => RemoveItem(0);

    public RectTransform? RemoveItemAtTail() => RemoveItem(ItemCount - 1);

    /// <summary>A live item passes to the caller: it is neither released nor hidden.</summary>
    public RectTransform? RemoveItem(int index)
    {
        if (!CheckIndex(index))
            return null;
        var item = _items[index];
        _items.RemoveAt(index);
        ItemCount--;
        PostProcessAfterItemRemoved(index);
        return item;
    }

    /// <summary>The replaced item is left untouched. If the index is not live, the new item is released at once.</summary>
    public void ReplaceItem(int index, RectTransform item)
    {
        if (!CheckIndex(index))
            return;
        if (!IsInWindow(index))
        {
            Logger.Warning("Replace item in hidden area is pointless: {0}", index);
            OnItemRelease?.Invoke(index, item);
            return;
        }
        _items[index] = item;
        Adopt(item);
        SortItemsOrder();
        RebuildLayoutImmediately();
    }

    public void PostProcessAfterItemInsert(int index)
    {
        if (_front == -1 && _tail == 0)
            (_front, _tail) = (index, index + 1);
        else
            ShiftWindow(index, +1);
        SortItemsOrder();
    }

    public void PostProcessAfterItemRemoved(int index)
    {
        ShiftWindow(index, -1);
        SortItemsOrder();
    }

    /// <summary>A retained item stays live when it leaves the viewport.</summary>
    public void RetainItemRef(int index) => _itemRefCount[index] = GetItemRef(index) + 1;

    public void ReleaseItemRef(int index)
    {
        if (_itemRefCount.TryGetValue(index, out int count))
            _itemRefCount[index] = count - 1;
    }

    public int GetItemRef(int index) => _itemRefCount.GetValueOrDefault(index);

    /// <summary>Releases the items outside the live window that are not retained.</summary>
    public void ReleaseFreeItems()
    {
        for (int i = 0; i < _items.Count; i++)
            if (_items[i] is not null && !IsInWindow(i) && GetItemRef(i) < 1)
                ReleaseItem(i);
    }

    public void RebuildLayoutImmediately() => GameLoop.Current.Layout.LayOut(Rect);

    private void ReleaseItemsFromFrontToEnd()
    {
        int first = FirstIndex;
        for (int i = _items.Count - 1; i >= first; i--)
        {
            ReleaseItem(i);
            _items.RemoveAt(i);
            _itemRefCount.Remove(i);
        }
        (_front, _tail) = (-1, first);
        ResetSpacer(_tailSpacer);
    }

    /// <summary>Keeps the live window on the same items after an insertion or removal.</summary>
    private void ShiftWindow(int index, int step)
    {
        if (index < _tail)
            _tail += step;
        if (index < _front)
            _front += step;
        ClampWindow();
    }

    private void ClampWindow() => (_front, _tail) = (Math.Clamp(_front, -1, _items.Count - 1), Math.Clamp(_tail, 0, _items.Count));

    private void Adopt(RectTransform item)
    {
        if (item.Parent != Transform)
            item.SetParent(Transform, keepWorld: false);
        item.Object.Active = true;
    }

    private bool IsInWindow(int index) => _front >= 0 && index >= _front && index < _tail;

    private bool IsValidIndex(int index) => index >= 0 && index < _items.Count;

    private bool CheckIndex(int index)
    {
        if (!IsValidIndex(index))
            Logger.Error("Invalid index: {0}, must between: [0, {1}).", index, _items.Count);
        return IsValidIndex(index);
    }
}

public class UIOptimizedHorizontalLayoutGroup() : UIOptimizedHorizontalOrVerticalLayoutGroup(along: 0);

public class UIOptimizedVerticalLayoutGroup() : UIOptimizedHorizontalOrVerticalLayoutGroup(along: 1);
