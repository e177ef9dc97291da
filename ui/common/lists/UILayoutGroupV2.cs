/*
 * Supplies a layout group with items that it requests by index. OnItemRequest starts PrepareItem,
 * which takes an idle or new object, activates a view on it and awaits the fill callback. A result
 * that is ready at once is returned; otherwise PlaceLateItem waits for it and FillSlot swaps it
 * in. Released objects return to _idleItems for reuse. The item prototype and the enabled action
 * must be set before the first request.
 */
using GameEngine;
using Ostrel.UI.Layout.Optimized;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>
/// A list whose items may load asynchronously. A placeholder occupies the slot of a loading item, and the list does not grow past it. A
/// refused or failed item is requested again. Without a placeholder, only items that are ready at once appear.
/// </summary>
public class UILayoutGroupV2<T> : UIItem
    where T : UIItem
{
    private const int NotLoading = -1;

    [Component("/")]
    public UIOptimizedHorizontalOrVerticalLayoutGroup LayoutGroup = null!;
    /// <summary>
    /// Inactive objects whose views are already recycled; PrepareItem takes from here before it
    /// copies the prototype.
    /// </summary>
    private readonly Queue<SceneObject> _idleItems = new();
    /// <summary>
    /// The filled views by index. An entry is added when a preparation succeeds and removed on
    /// release, so an index must not be prepared twice at once.
    /// </summary>
    private readonly Dictionary<int, T> _items = [];

    /// <summary>The indexes whose items are still being filled.</summary>
    private readonly HashSet<int> _lateIndexes = [];
    private Func<T, int, Task<bool>>? _itemEnableAction;
    private Action<T, int>? _itemDisableAction;
    private Func<Transform, SceneObject>? _copyItem,
        _copyLoadingItem;
    private SceneObject? _loadingItem;
    private int _loadingItemIndex = NotLoading;

    public int ItemCount
    {
        get => LayoutGroup.ItemCount;
        set => LayoutGroup.ItemCount = value;
    }

    /// <summary>
    /// Must be read again after an await, because the list may be closed or destroyed in the
    /// meantime.
    /// </summary>
    private bool IsClosed => Object == null || GetViewState() == ViewState.Closed;

    public void ForceRebuildItems() => LayoutGroup.ForceRebuildItems();

    public void ClearItems() => LayoutGroup.ClearItems();

    /// <summary>Sets the callback that fills an item. If it returns false, the item is not shown.</summary>
    public void SetItemEnabledAction(Func<T, int, Task<bool>> action) => _itemEnableAction = action;

    public void SetItemDisabledAction(Action<T, int> action) => _itemDisableAction = action;

    public void SetItemPrototype(SceneObject? template) =>
        _copyItem = template != null ? template.Copy : throw new ArgumentException("Prefab cannot be null.");

    public void SetItemPrototype(string path) => _copyItem = LoadTemplate(path, "Prefab path cannot be null or empty.").Create;

    public void SetLoadingItemPrototype(SceneObject? template) =>
        _copyLoadingItem = template != null ? template.Copy : throw new ArgumentException("Loading item prefab cannot be null");

    public void SetLoadingItemPrototype(string path) =>
        _copyLoadingItem = LoadTemplate(path, "Loading item path cannot be null or empty.").Create;

    protected override Task<bool> OnOpen(object? context)
    {
        LayoutGroup.OnItemRequest += OnItemRequest;
        LayoutGroup.OnItemRelease += OnItemRelease;
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        if (LayoutGroup != null)
        {
            // Clearing comes before unsubscribing, so that the releases it causes still reach
            // OnItemRelease and recycle the views.
            LayoutGroup.ClearItems();
            LayoutGroup.OnItemRequest -= OnItemRequest;
            LayoutGroup.OnItemRelease -= OnItemRelease;
        }
        return base.OnClose();
    }

    private Prefab LoadTemplate(string path, string emptyPathError) =>
        string.IsNullOrEmpty(path)
            ? throw new ArgumentException(emptyPathError)
            : LoadAsset<Prefab>(path) ?? throw new InvalidOperationException("Loading asset failed: " + path);

    private RectTransform? OnItemRequest(int index)
    {
        // While index 5 is loading, requests for 5 and above get nothing, but 4 may still be
        // prepared. The second test refuses an index that is still being filled, whose second
        // result would clash in _items.
        if (_loadingItemIndex != NotLoading && index >= _loadingItemIndex || _lateIndexes.Contains(index))
            return null;
        var preparation = PrepareItem(index);
        // A completed task does not block here. If the preparation failed at once, its exception
        // is thrown to the group.
        if (preparation.IsCompleted)
            return preparation.GetAwaiter().GetResult();
        // The placeholder must be registered before PlaceLateItem starts, because FillSlot
        // recognises the slot by _loadingItemIndex.
        var placeholder = ShowLoading(index);
        PlaceLateItem(preparation, index).Forget();
        return placeholder;
    }

    private void OnItemRelease(int index, RectTransform item)
    {
        // The placeholder must not enter the idle queue, or it would be handed out as an ordinary
        // item.
        if (_loadingItem != null && item == _loadingItem.Transform)
            return;
        if (_items.Remove(index, out var view))
        {
            // The callback runs before recycling, so it still receives a live view.
            _itemDisableAction?.Invoke(view, index);
            view.Recycle();
        }
        Park(item.Object);
    }

    private async Task<RectTransform?> PrepareItem(int index)
    {
        // The object stays inactive during preparation, so a half-filled item is not visible.
        var item = _idleItems.TryDequeue(out var idle) ? idle : NewItem();
        (item.Active, item.Name) = (false, $"Item_{index}");
        T? view = null;
        bool isWanted = false;
        try
        {
            view = await ActivateSubViewByGameObject<T>(item);
            isWanted = view is not null && await _itemEnableAction!(view, index) && !IsClosed;
        }
        finally
        {
            // Covers a refusal, a list closed meanwhile and an exception alike: the object goes
            // back to the idle queue, and an exception then continues to the caller.
            if (!isWanted)
            {
                view?.Recycle();
                Park(item);
            }
        }
        if (!isWanted)
            return null;
        _items.Add(index, view!);
        return item.Rect;
    }

    private async Task PlaceLateItem(Task<RectTransform?> preparation, int index)
    {
        _lateIndexes.Add(index);
        RectTransform? item = null;
        try
        {
            item = await preparation;
        }
        finally
        {
            // The index is freed before the slot is filled, so the group can request it again.
            // After an exception the item is still null, and the slot is cleared as for a refused
            // item.
            _lateIndexes.Remove(index);
            if (!IsClosed)
                FillSlot(index, item);
        }
    }

    private void FillSlot(int index, RectTransform? item)
    {
        if (index == _loadingItemIndex)
        {
            // Reset first, so that requests at or beyond this index are no longer refused when the
            // group reacts to the calls below.
            _loadingItemIndex = NotLoading;
            // With no item to swap in, the placeholder itself is taken out of the group's slot.
            if (item == null && _loadingItem!.Active)
                LayoutGroup.ReleaseItem(index);
            _loadingItem!.Active = false;
        }
        // The list may have shrunk during loading. If item 7 arrives when the count is 5, it is
        // released at once, which runs the disabled callback and parks the object.
        if (item != null && index < ItemCount)
            LayoutGroup.ReplaceItem(index, item);
        else if (item != null)
            OnItemRelease(index, item);
        RestartIfEmpty().Forget();
    }

    /// <summary>Requests the first item again if the list is empty, because the group only requests the neighbours of live items.</summary>
    private async Task RestartIfEmpty()
    {
        await Wait.Frames(1);
        if (!IsClosed && LayoutGroup.GetItemIndexesInViewport().Count == 0)
            LayoutGroup.RequestItem(UIOptimizedHorizontalOrVerticalLayoutGroup.ItemPosition.Tail);
    }

    private SceneObject NewItem() => (_copyItem ?? throw new InvalidOperationException("Item prototype cannot be null"))(Transform);

    private void Park(SceneObject item)
    {
        // The object may have been destroyed while its item was loading.
        if (item == null)
            return;
        item.Active = false;
        _idleItems.Enqueue(item);
    }

    private RectTransform? ShowLoading(int index)
    {
        // Only one slot can hold the placeholder at a time; null tells the group that there is
        // nothing to place.
        if (_copyLoadingItem == null || _loadingItemIndex != NotLoading)
            return null;
        // Created on first use and then kept for later loads, which only move it to another index.
        _loadingItem ??= _copyLoadingItem(Transform);
        (_loadingItem.Name, _loadingItemIndex) = ("Loading", index);
        return _loadingItem.Rect;
    }
}
