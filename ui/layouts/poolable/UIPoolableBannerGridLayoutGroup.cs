using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// A grid with banners across it: copies of the child <c>banner="Name"</c>, each before one item, with which a new row begins.
/// </summary>
public class UIPoolableBannerGridLayoutGroup : UIPoolableGridLayoutGroup
{
    [Field("banner")]
    private string _bannerName = "";

    [Field]
    private Vector2 _bannerSize = new(100);
    private readonly SlotList _banners;

    /// <summary>The item after each banner, and the row in which it lies.</summary>
    private readonly List<(int Item, int Row)> _blocks = [];
    private readonly List<int> _knownIndexes = [];
    private List<int>? _bannerIndexes;
    private int _knownCount,
        _rows;

    public UIPoolableBannerGridLayoutGroup() => _banners = new(this, PlaceBanner);

    public Signal<RectTransform, int> OnBannerEnabled => _banners.Enabled;
    public Signal<RectTransform, int> OnBannerDisabled => _banners.Disabled;

    /// <summary>What all banners are copied from.</summary>
    public SceneObject? BannerPrefab
    {
        get => _banners.Template;
        set => _banners.Template = value;
    }
    public Vector2 BannerSize
    {
        get => _bannerSize;
        set => Set(ref _bannerSize, value);
    }

    /// <summary>
    /// The items before which a banner stands. The given list gets sorted. Those beyond the last item have no banner.
    /// </summary>
    public List<int>? BannerIndexes
    {
        get => _bannerIndexes;
        set
        {
            _bannerIndexes = value;
            value?.Sort();
            MarkDirty();
        }
    }

    public override void ClearItems()
    {
        base.ClearItems();
        _banners.Clear();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        if (_bannerName.Length > 0)
            BannerPrefab = Object.Find(_bannerName);
    }

    private protected override bool HasTemplates => base.HasTemplates && BannerPrefab != null;

    private protected override void SortItems()
    {
        base.SortItems();
        _banners.Sort();
    }

    private protected override void BeforeLayout()
    {
        // The owner may have changed its list in place.
        if (_knownCount == ItemCount && _knownIndexes.SequenceEqual(_bannerIndexes ?? []))
            return;
        _knownCount = ItemCount;
        _knownIndexes.Clear();
        _knownIndexes.AddRange(_bannerIndexes ?? []);
        FindBlocks();
        MarkDirty();
    }

    private protected override void ShowItems((float From, float To) window, bool reEnable)
    {
        base.ShowItems(window, reEnable);
        int first = 0,
            end = _blocks.Count;
        while (first < end && StartOfBanner(first) + _bannerSize.Y < window.From + Nothing)
            first++;
        while (end > first && StartOfBanner(end - 1) > window.To - Nothing)
            end--;
        _banners.Show(first, end, reEnable);
    }

    protected override void Place(int axis)
    {
        base.Place(axis);
        if (axis == 1)
            _banners.Place();
    }

    protected override float Length(int axis) =>
        axis == 0 ? base.Length(0) : Math.Max(0, _rows * (Cell.Y + Space.Y) + _blocks.Count * (_bannerSize.Y + Space.Y) - Space.Y);

    protected override float StartOf(int index, int axis)
    {
        int banners = _blocks.Count;
        while (banners > 0 && _blocks[banners - 1].Item > index)
            banners--;
        var (item, row) = banners > 0 ? _blocks[banners - 1] : default;
        float start = StartOffset(axis, Length(axis));
        return axis == 0
            ? start + (index - item) % PerLine * (Cell.X + Space.X)
            : start + (row + (index - item) / PerLine) * (Cell.Y + Space.Y) + banners * (_bannerSize.Y + Space.Y);
    }

    private float StartOfBanner(int banner) => StartOf(_blocks[banner].Item, 1) - _bannerSize.Y - Space.Y;

    private void PlaceBanner(RectTransform item, int banner)
    {
        PlaceChild(item, 0, StartOffset(0, _bannerSize.X), _bannerSize.X);
        PlaceChild(item, 1, StartOfBanner(banner), _bannerSize.Y);
    }

    private void FindBlocks()
    {
        _blocks.Clear();
        _rows = 0;
        int last = 0;
        foreach (int index in _knownIndexes.Distinct().Order().TakeWhile(index => index < ItemCount))
        {
            _rows += RowsOf(index - last);
            _blocks.Add((index, _rows));
            last = index;
        }
        _rows += RowsOf(ItemCount - last);
        _banners.Count = _blocks.Count;
    }

    private int RowsOf(int items) => (items + PerLine - 1) / PerLine;
}
