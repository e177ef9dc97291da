using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// A list whose objects are copies of one child, <c>item="Name"</c>, which is inactive itself. Objects that leave the window come back for
/// other items. The owner gives the number of items and fills each object when it hears of it.
/// </summary>
public abstract class UIPoolableLayoutGroup : WindowedLayoutGroup
{
    [Field("item")]
    private string _itemName = "";
    private readonly SlotList _items;
    private (float From, float To) _lastWindow;
    private bool _itemsDirty = true,
        _itemsReEnable,
        _isRebuilding,
        _hasComplained;

    protected UIPoolableLayoutGroup(int along)
        : base(along) => _items = new(this, PlaceItem);

    /// <summary>An item got an object, or is to be filled anew.</summary>
    public Signal<RectTransform, int> OnItemEnabled => _items.Enabled;

    /// <summary>An item is about to lose its object, or to be filled anew.</summary>
    public Signal<RectTransform, int> OnItemDisabled => _items.Disabled;

    /// <summary>So many items get an object now.</summary>
    public Signal<int> BeforeItemsEnabled => _items.BeforeEnabled;

    /// <summary>What all items are copied from.</summary>
    public SceneObject? PrototypePrefab
    {
        get => _items.Template;
        set => _items.Template = value;
    }

    /// <summary>Follow it with <see cref="ForceRebuildItems"/>.</summary>
    public override int ItemCount
    {
        get => _items.Count;
        set
        {
            if (_items.Count == value)
                return;
            _items.Count = value;
            MarkDirty();
        }
    }

    /// <summary>Fills all items that are seen anew: now, or in the next frame. A hidden list waits until it appears.</summary>
    public void ForceRebuildItems(bool immediately)
    {
        if (immediately)
            RebuildItems(reEnable: true);
        else
            _itemsDirty = _itemsReEnable = true;
    }

    /// <summary>Takes the objects of what is no longer seen for what is seen now.</summary>
    /// <param name="reEnable">Also fills those anew that stay.</param>
    public void RebuildItems(bool reEnable)
    {
        if (_isRebuilding || !IsLive) // a listener asks for it, or nothing is laid out yet
        {
            _itemsDirty = true;
            _itemsReEnable |= reEnable;
            return;
        }
        (_itemsDirty, _itemsReEnable) = (false, false);
        if (!HasTemplates)
        {
            Complain();
            return;
        }
        _isRebuilding = true;
        BeforeLayout();
        GameLoop.Current.Layout.LayOutAll(); // with another number of items the list is not yet where it belongs
        _lastWindow = FindWindow();
        ShowItems(_lastWindow, reEnable);
        _isRebuilding = false;
    }

    /// <summary>Destroys all objects and scrolls to the start. The number of items stays.</summary>
    public virtual void ClearItems()
    {
        _items.Clear();
        ScrollToStart();
        _lastWindow = FindWindow();
    }

    public bool IsVisibleInViewport(int index) => index >= _items.First && index < _items.End;

    /// <summary>The lowest and the highest index that has an object; -1, -1 when none has.</summary>
    public Vector2 GetItemRangeInViewport() => _items.End > _items.First ? new(_items.First, _items.End - 1) : new(-1);

    public override void Update()
    {
        var (from, to) = FindWindow();
        if (_itemsDirty || Math.Abs(from - _lastWindow.From) + Math.Abs(to - _lastWindow.To) > Nothing)
            RebuildItems(_itemsReEnable);
        else
            SortItems();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        if (_itemName.Length > 0)
            PrototypePrefab = Object.Find(_itemName);
    }

    protected override void Place(int axis)
    {
        if (axis == 1) // by now the widths are right, too
            _items.Place();
    }

    private protected virtual void SortItems() => _items.Sort();

    private protected virtual bool HasTemplates => PrototypePrefab != null;

    /// <summary>The number of items may be another one.</summary>
    private protected virtual void BeforeLayout() { }

    private protected virtual void ShowItems((float From, float To) window, bool reEnable)
    {
        var (first, end) = FindSeen(window);
        _items.Show(first, end, reEnable);
    }

    private void Complain()
    {
        if (_hasComplained || ItemCount == 0)
            return;
        _hasComplained = true;
        throw new InvalidOperationException($"Please specified layout item prototype first, this exception only raise once: {Object.Path}");
    }
}
