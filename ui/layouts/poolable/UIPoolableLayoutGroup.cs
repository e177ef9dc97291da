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
    public sealed class UIPoolableLayoutGroupEvent : Signal<RectTransform, int>;

    public sealed class BeforeItemsEnabledEvent : Signal<int>;

    /// <summary>An overlap with the viewport smaller than this does not count as visible.</summary>
    private const float Tolerance = .01f;

    /// <summary>A rectangle that contains every position.</summary>
    private protected static readonly Rect Everywhere = new(-1e9f, -1e9f, 2e9f, 2e9f);

    [Field("item")]
    private string _itemName = "";
    private ScrollRect? _scrollRect;
    private RectTransform? _viewport,
        _prototype;
    private RectTransformSizeChangeNotify? _viewportNotify;
    private Rect _lastWindow;
    private bool _itemsDirty = true,
        _itemsReEnable,
        _isRebuilding,
        _noPrototypeExceptionRaised;

    protected UIPoolableLayoutGroup() => Items = new(this, AreaOf, PlaceItem);

    /// <summary>Raised when an item gets an object or is to be filled again.</summary>
    public UIPoolableLayoutGroupEvent OnItemEnabled => Items.Enabled;

    /// <summary>Raised before an item loses its object or is filled again.</summary>
    public UIPoolableLayoutGroupEvent OnItemDisabled => Items.Disabled;

    /// <summary>Raised with the number of items that are about to get an object.</summary>
    public BeforeItemsEnabledEvent BeforeItemsEnabled => Items.BeforeEnabled;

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
        set
        {
            _viewport = value;
            WatchViewportSize();
            MarkItemsDirty();
        }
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

    /// <summary>
    /// The measuring object: an inactive copy of the template, created on first use. Once it exists, slots without an object are
    /// measured on it instead of the template.
    /// </summary>
    public RectTransform? Prototype => _prototype ??= CreateIndicator(PrototypePrefab, "Prototype (Indicator)");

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
    private protected RectTransform? MeasuredTemplate => _prototype ?? PrototypePrefab?.Rect;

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
    public virtual void RebuildItems(bool reEnable)
    {
        if (_isRebuilding || !IsLive) // called from a listener, or while the list is hidden
        {
            _itemsDirty = true;
            _itemsReEnable |= reEnable;
            return;
        }
        (_itemsDirty, _itemsReEnable) = (false, false);
        if (!HasTemplates)
        {
            ThrowNoPrototypeOnce();
            return;
        }
        _isRebuilding = true;
        BeforeLayout();
        GameLoop.Current.Layout.LayOutAll(); // a changed item count changes the size and position of the list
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

    /// <summary>Whether the item's slot overlaps the viewport, even before it has an object. Moves the measuring object there.</summary>
    public virtual bool IsVisibleInViewport(int index)
    {
        if (index < 0 || index >= ItemCount)
            return false;
        FindPlaces();
        RepositionPrototypeAtIndex(index);
        return AreaOf(index).Overlaps(FindWindow());
    }

    /// <summary>Places the measuring object in the item's slot.</summary>
    public virtual void RepositionPrototypeAtIndex(int index)
    {
        FindPlaces();
        if (index >= 0 && index < ItemCount && Prototype is { } prototype)
            PlaceItem(prototype, index);
    }

    /// <summary>The lowest and the highest index that has an object; -1, -1 when none has.</summary>
    public virtual Vector2 GetItemRangeInViewport() => Items.Range;

    /// <summary>Draws each item in front of the one before it.</summary>
    public virtual void SortItems() => Items.Sort();

    /// <summary>Call after changing the template: destroys the measuring object and measures the slots again.</summary>
    public virtual void ResetPrototype()
    {
        _prototype?.Object.Destroy();
        _prototype = null;
        MarkDirty();
        MarkItemsDirty();
    }

    public void Update()
    {
        var window = FindWindow();
        if (_itemsDirty || Vector2.Distance(window.Min, _lastWindow.Min) + Vector2.Distance(window.Max, _lastWindow.Max) > Tolerance)
            RebuildItems(_itemsReEnable);
        else if (IsMixed) // sorted only at rest, because reordering invalidates the engine's hierarchy caches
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
        WatchViewportSize();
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

    /// <summary>Creates an inactive copy of a template as the first child.</summary>
    private protected RectTransform? CreateIndicator(SceneObject? template, string name)
    {
        if (template?.Rect is null)
            return null;
        var copy = template.Copy(Transform);
        (copy.Active, copy.Name) = (false, name);
        copy.Transform.SetAsFirstSibling();
        return copy.Rect;
    }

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
            min = Vector2.Min(a, b) + new Vector2(Tolerance),
            max = Vector2.Max(a, b) - new Vector2(Tolerance);
        return new(min.X - own.Left, own.Top - max.Y, max.X - min.X, max.Y - min.Y);
    }

    private void WatchViewportSize()
    {
        _viewportNotify?.OnSizeChanged -= MarkItemsDirty;
        _viewportNotify = Viewport?.Object.GetOrAddComponent<RectTransformSizeChangeNotify>();
        _viewportNotify?.OnSizeChanged += MarkItemsDirty;
    }

    private void ThrowNoPrototypeOnce()
    {
        if (_noPrototypeExceptionRaised || ItemCount == 0)
            return;
        _noPrototypeExceptionRaised = true;
        throw new InvalidOperationException($"Please specified layout item prototype first, this exception only raise once: {Object.Path}");
    }
}
