using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// A list of any length that has objects only for the items seen through the window of its scroll view. They are copies of one child,
/// <c>item="Name"</c>, which is inactive itself; those that leave the window come back for other items. The owner gives the number of items
/// and fills each object when it hears of it. Places are measured from the list's upper left corner, to the right and downwards.
/// </summary>
public abstract class UIPoolableLayoutGroup : LayoutGroup, IUpdated
{
    /// <summary>Units that nobody sees. What only touches the edge of the window is not seen either.</summary>
    private const float Nothing = .01f;

    /// <summary>Holds every place.</summary>
    private protected static readonly Rect Everywhere = new(-1e9f, -1e9f, 2e9f, 2e9f);

    [Field("item")]
    private string _itemName = "";
    private ScrollRect? _scrollRect;
    private RectTransform? _viewport;
    private Rect _lastWindow;
    private bool _itemsDirty = true,
        _itemsReEnable,
        _isRebuilding,
        _hasComplained;

    protected UIPoolableLayoutGroup() => Items = new(this, AreaOf, PlaceItem);

    /// <summary>An item got an object, or is to be filled anew.</summary>
    public Signal<RectTransform, int> OnItemEnabled => Items.Enabled;

    /// <summary>An item is about to lose its object, or to be filled anew.</summary>
    public Signal<RectTransform, int> OnItemDisabled => Items.Disabled;

    /// <summary>So many items get an object now.</summary>
    public Signal<int> BeforeItemsEnabled => Items.BeforeEnabled;

    /// <summary>At first the nearest one above. If the list is its content, it gets as long as it needs to scroll.</summary>
    public ScrollRect? ScrollRect
    {
        get => _scrollRect;
        set
        {
            _scrollRect = value;
            if (Fit.Length == 0)
                FitToScrollView();
        }
    }

    /// <summary>The window, some object above the list; by default that of the scroll view. Without one all of the list counts as seen.</summary>
    public RectTransform? Viewport
    {
        get => _viewport ?? _scrollRect?.Viewport;
        set => _viewport = value;
    }

    /// <summary>What all items are copied from.</summary>
    public SceneObject? PrototypePrefab
    {
        get => Items.Template;
        set
        {
            Items.Template = value;
            MarkDirty();
        }
    }

    /// <summary>Follow it with <see cref="ForceRebuildItems"/>.</summary>
    public int ItemCount
    {
        get => Items.Count;
        set
        {
            if (Items.Count == value)
                return;
            Items.Count = value;
            MarkDirty();
        }
    }

    private protected SlotList Items { get; }

    /// <summary>The axis along which it grows: 0 to the right, 1 downwards.</summary>
    private protected abstract int Along { get; }

    private protected virtual bool HasTemplates => PrototypePrefab != null;
    private protected virtual bool IsMixed => Items.IsMixed;
    private bool IsContent => _scrollRect != null && _scrollRect.Content == Rect;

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
        FindPlaces();
        _lastWindow = FindWindow();
        ShowItems(_lastWindow, reEnable);
        _isRebuilding = false;
    }

    /// <summary>Destroys all objects and scrolls to the start. The number of items stays.</summary>
    public virtual void ClearItems()
    {
        Items.Clear();
        if (IsContent)
            _scrollRect!.NormalizedPosition = new(0, 1);
        _lastWindow = FindWindow();
    }

    /// <summary>Whether the item's place overlaps the window, also before it has an object.</summary>
    public bool IsVisibleInViewport(int index)
    {
        FindPlaces();
        return index >= 0 && index < ItemCount && AreaOf(index).Overlaps(FindWindow());
    }

    /// <summary>The lowest and the highest index that has an object; -1, -1 when none has.</summary>
    public Vector2 GetItemRangeInViewport() => Items.Range;

    /// <summary>Draws each item in front of the one before it.</summary>
    public virtual void SortItems() => Items.Sort();

    /// <summary>Call after changing the template's size: the slots are measured again.</summary>
    public virtual void ResetPrototype()
    {
        MarkDirty();
        MarkItemsDirty();
    }

    public void Update()
    {
        var window = FindWindow();
        if (_itemsDirty || Vector2.Distance(window.Min, _lastWindow.Min) + Vector2.Distance(window.Max, _lastWindow.Max) > Nothing)
            RebuildItems(_itemsReEnable);
        else if (IsMixed) // the tree is left alone while a list glides: too much depends on its order
            SortItems();
    }

    public override void OnRectResized()
    {
        base.OnRectResized();
        if (Items.Range.X >= 0)
            MarkItemsDirty();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ScrollRect ??= Object.GetComponentInParent<ScrollRect>();
        if (_itemName.Length > 0)
            PrototypePrefab = Object.Find(_itemName);
        if (PrototypePrefab == null)
            EngineLog.Error($"Layout Group Prototype Cannot Be Null: {Object.Path}");
    }

    protected override void Place(int axis)
    {
        if (axis == 0) // the widths are right only in the second step
            return;
        FindPlaces();
        Items.Place();
    }

    /// <summary>Works out what <see cref="AreaOf"/> answers, for the present size and number of items.</summary>
    private protected abstract void FindPlaces();

    private protected abstract Rect AreaOf(int index);

    private protected abstract void PlaceItem(RectTransform item, int index);

    /// <summary>The last chance to mark the layout dirty before a rebuild.</summary>
    private protected virtual void BeforeLayout() { }

    private protected virtual void ShowItems(in Rect window, bool reEnable) => Items.Show(window, reEnable);

    /// <summary>Places have changed, so the next frame looks again which of them are seen.</summary>
    private protected void MarkItemsDirty() => _itemsDirty = true;

    private protected void FitToScrollView()
    {
        if (IsContent)
            Fit = Along == 0 ? "x" : "y";
    }

    /// <summary>The part of the list that is seen.</summary>
    private protected virtual Rect FindWindow()
    {
        // Step by step, not through the world: there a popup that is just opening may have no size at all.
        Vector2 place = Vector2.Zero,
            scale = Vector2.One;
        Transform? at = Rect;
        for (; at is not null && !ReferenceEquals(at, Viewport); at = at.Parent)
        {
            place = at.LocalPosition.AsVector2() + place * at.LocalScale.AsVector2();
            scale *= at.LocalScale.AsVector2();
        }
        if (at is null || scale.X == 0 || scale.Y == 0)
            return Everywhere;
        Rect own = Rect.Rect,
            window = Viewport!.Rect;
        Vector2 a = (window.Min - place) / scale,
            b = (window.Max - place) / scale,
            min = Vector2.Min(a, b) + new Vector2(Nothing),
            max = Vector2.Max(a, b) - new Vector2(Nothing);
        return new(min.X - own.Left, own.Top - max.Y, max.X - min.X, max.Y - min.Y);
    }

    private void Complain()
    {
        if (_hasComplained || ItemCount == 0)
            return;
        _hasComplained = true;
        throw new InvalidOperationException($"Please specified layout item prototype first, this exception only raise once: {Object.Path}");
    }
}
