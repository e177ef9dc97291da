using GameEngine;
using Ostrel.UI.Layout.Optimized;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>
/// A list whose items may take their time: what fills an item says whether it is to be seen at all, and until then a placeholder stands in
/// its place, and the list goes no further. Without a placeholder only items that are ready at once appear.
/// </summary>
public class UILayoutGroupV2<T> : UIItem
    where T : UIItem
{
    [Component("/")]
    public UIOptimizedHorizontalOrVerticalLayoutGroup LayoutGroup = null!;
    private readonly Queue<SceneObject> _idleItems = new();
    private readonly Dictionary<int, T> _items = [];
    private Func<T, int, Task<bool>>? _itemEnableAction;
    private Action<T, int>? _itemDisableAction;
    private Prefab? _itemPrototype,
        _loadingItemPrototype;
    private SceneObject? _loadingItem;
    private int _loadingItemIndex;

    public int ItemCount
    {
        get => LayoutGroup.ItemCount;
        set => LayoutGroup.ItemCount = value;
    }

    public void ForceRebuildItems() => LayoutGroup.ForceRebuildItems();

    public void ClearItems() => LayoutGroup.ClearItems();

    /// <summary>Fills an item. With false it is not shown.</summary>
    public void SetItemEnabledAction(Func<T, int, Task<bool>> action) => _itemEnableAction = action;

    public void SetItemDisabledAction(Action<T, int> action) => _itemDisableAction = action;

    public void SetItemPrototype(Prefab template) => _itemPrototype = template;

    public void SetItemPrototype(string path) => _itemPrototype = LoadTemplate(path);

    public void SetLoadingItemPrototype(Prefab template) => _loadingItemPrototype = template;

    public void SetLoadingItemPrototype(string path) => _loadingItemPrototype = LoadTemplate(path);

    protected override Task<bool> OnOpen(object? context)
    {
        LayoutGroup.OnItemRequest = OnItemRequest;
        LayoutGroup.OnItemRelease = OnItemRelease;
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        LayoutGroup.ClearItems();
        (LayoutGroup.OnItemRequest, LayoutGroup.OnItemRelease) = (null, null);
        return base.OnClose();
    }

    private Prefab LoadTemplate(string path) =>
        LoadAsset<Prefab>(path) ?? throw new InvalidOperationException("Loading asset failed: " + path);

    private RectTransform? OnItemRequest(int index)
    {
        if (_loadingItem != null && index >= _loadingItemIndex)
            return null;
        var making = MakeItem(index);
        if (making.IsCompleted)
            return making.GetAwaiter().GetResult();
        making.Forget();
        return ShowLoading(index);
    }

    private void OnItemRelease(int index, RectTransform item)
    {
        if (_loadingItem != null && item == _loadingItem.Transform)
            return;
        if (_items.Remove(index, out var view))
        {
            _itemDisableAction?.Invoke(view, index);
            view.Recycle();
        }
        Park(item.Object);
    }

    private async Task<RectTransform?> MakeItem(int index)
    {
        long frame = GameLoop.Current.Clock.Frame;
        var item = _idleItems.TryDequeue(out var idle) ? idle : NewItem();
        (item.Active, item.Name) = (false, $"Item_{index}");
        T? view = null;
        bool isWanted = false;
        try
        {
            view = await ActivateSubViewByGameObject<T>(item);
            isWanted = view is not null && await _itemEnableAction!(view, index) && GetViewState() != ViewState.Closed;
        }
        finally
        {
            if (GameLoop.Current.Clock.Frame > frame)
                HideLoading();
            if (!isWanted)
            {
                view?.Recycle();
                Park(item);
            }
        }
        if (!isWanted)
            return null;
        item.Active = true;
        _items.Add(index, view!);
        if (GameLoop.Current.Clock.Frame > frame)
            LayoutGroup.ReplaceItem(index, item.Rect!);
        return item.Rect;
    }

    private SceneObject NewItem() =>
        (_itemPrototype ?? throw new InvalidOperationException("Item prototype cannot be null")).Create(LayoutGroup.Transform);

    private void Park(SceneObject item)
    {
        item.Active = false;
        _idleItems.Enqueue(item);
    }

    private RectTransform? ShowLoading(int index)
    {
        if (_loadingItemPrototype == null || _loadingItem != null)
            return null;
        (_loadingItem, _loadingItemIndex) = (_loadingItemPrototype.Create(LayoutGroup.Transform), index);
        return _loadingItem.Rect;
    }

    private void HideLoading()
    {
        if (_loadingItem != null)
            _loadingItem.Destroy();
        _loadingItem = null;
    }
}
