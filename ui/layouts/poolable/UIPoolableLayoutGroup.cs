using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// A virtualized list that has objects only for the items visible in its scroll view. The objects are pooled copies of one inactive
/// child, <c>item="Name"</c>. The owner sets the item count and fills each object in a listener.
/// Positions are measured from the list's upper left corner, to the right and downwards.
/// </summary>
public abstract class UIPoolableLayoutGroup : LayoutGroup, IUpdated
{
    /// <summary>An overlap with the viewport smaller than this does not count as visible.</summary>
    private const float Nothing = .01f;

    /// <summary>A rectangle that contains every position.</summary>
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

    /// <summary>Raised when an item gets an object or is to be filled again.</summary>
    public Signal<RectTransform, int> OnItemEnabled => Items.Enabled;

    /// <summary>Raised before an item loses its object or is filled again.</summary>
    public Signal<RectTransform, int> OnItemDisabled => Items.Disabled;

    /// <summary>Raised with the number of items that are about to get an object.</summary>
    public Signal<int> BeforeItemsEnabled => Items.BeforeEnabled;

    /// <summary>The scroll view; by default the nearest ancestor. If the list is its content, the list is resized to fit all items.</summary>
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

    /// <summary>An ancestor of the list; by default the scroll view's viewport. Without one the whole list counts as visible.</summary>
    public RectTransform? Viewport
    {
        get => _viewport ?? _scrollRect?.Viewport;
        set => _viewport = value;
    }

    /// <summary>The template from which the items are copied.</summary>
    public SceneObject? PrototypePrefab
    {
        get => Items.Template;
        set
        {
            Items.Template = value;
            MarkDirty();
        }
    }

    /// <summary>Call <see cref="ForceRebuildItems"/> after changing the count.</summary>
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

    /// <summary>Fills all visible items again, now or in the next frame. A hidden list does so when it appears.</summary>
    public void ForceRebuildItems(bool immediately)
    {
        if (immediately)
            RebuildItems(reEnable: true);
        else
            _itemsDirty = _itemsReEnable = true;
    }

    /// <summary>Reuses the objects of items that left the viewport for those that entered it.</summary>
    /// <param name="reEnable">Also fills the items that stay visible again.</param>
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

    /// <summary>Whether the item's slot overlaps the viewport, even before it has an object.</summary>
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

    /// <summary>Computes the positions that <see cref="AreaOf"/> returns, for the current size and item count.</summary>
    private protected abstract void FindPlaces();

    private protected abstract Rect AreaOf(int index);

    private protected abstract void PlaceItem(RectTransform item, int index);

    /// <summary>The last chance to mark the layout dirty before a rebuild.</summary>
    private protected virtual void BeforeLayout() { }

    private protected virtual void ShowItems(in Rect window, bool reEnable) => Items.Show(window, reEnable);

    /// <summary>Schedules a visibility check for the next frame, because positions have changed.</summary>
    private protected void MarkItemsDirty() => _itemsDirty = true;

    private protected void FitToScrollView()
    {
        if (IsContent)
            Fit = Along == 0 ? "x" : "y";
    }

    /// <summary>The visible rectangle of the list.</summary>
    private protected virtual Rect FindWindow()
    {
        // Sums local positions instead of using world space, where an opening popup may have a scale of zero.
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
