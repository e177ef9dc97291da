using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// A grid with banners between its lines. Each banner is a copy of the child <c>banner="Name"</c> and starts a new line.
/// </summary>
public class UIPoolableBannerGridLayoutGroup : UIPoolableGridLayoutGroup
{
    /// <summary>The items that follow one banner: the index and the line of the first.</summary>
    private readonly record struct ListBlock(int Item, int Line);

    [Field("banner")]
    private string _bannerName = "";

    [Field]
    private Vector2 _bannerSize = new(100);

    [Field("bannerInFront")]
    private bool _bannerAtFrontOfItems;
    private readonly SlotList _banners;
    private readonly List<ListBlock> _blocks = [];

    /// <summary>A sorted copy of the owner's list, as it was at the last rebuild.</summary>
    private readonly List<int> _knownIndexes = [];
    private List<int>? _bannerIndexes;
    private RectTransform? _bannerPrototype;

    public UIPoolableBannerGridLayoutGroup() => _banners = new(this, AreaOfBanner, (item, banner) => PlaceIn(item, AreaOfBanner(banner)));

    public UIPoolableLayoutGroupEvent OnBannerEnabled => _banners.Enabled;
    public UIPoolableLayoutGroupEvent OnBannerDisabled => _banners.Disabled;

    /// <summary>The template from which the banners are copied.</summary>
    public SceneObject? BannerPrefab
    {
        get;
        set
        {
            field = _banners.Template = value;
            MarkDirty();
        }
    }

    /// <summary>An existing object that serves as the banners' measuring object and replaces <see cref="BannerPrefab"/> as their source.</summary>
    public RectTransform? BannerPrototypePrefab
    {
        get => _bannerPrototype;
        set
        {
            _bannerPrototype = value;
            _banners.Template = value?.Object ?? BannerPrefab;
        }
    }

    /// <summary>The banners' measuring object; by default an inactive copy of the template, created on first use.</summary>
    public RectTransform? BannerPrototype => _bannerPrototype ??= CreateIndicator(BannerPrefab, "Banner Prototype (Indicator)");
    public Vector2 BannerSize
    {
        get => _bannerSize;
        set => Change(ref _bannerSize, value);
    }

    /// <summary>
    /// The indexes of the items that have a banner before them; rebuild after changing it. The given list is sorted in place.
    /// A repeated index or one beyond the last item gets no banner.
    /// </summary>
    public List<int>? BannerIndexes
    {
        get => _bannerIndexes;
        set
        {
            _bannerIndexes = value;
            value?.Sort();
        }
    }

    private protected override bool HasTemplates => base.HasTemplates && _banners.Template != null;
    private protected override bool IsMixed => base.IsMixed || _banners.IsMixed;
    private protected override float RoomBetweenLines => _blocks.Count * BannerStep;
    private float BannerStep => _bannerSize[StackAxis] + Spacing[StackAxis];

    public static bool ListEquals(List<int>? a, List<int>? b) => a == b || a != null && b != null && a.SequenceEqual(b);

    public int CalculateBannerCount() => _blocks.Count;

    /// <summary>The banner that stands right before an item, or -1.</summary>
    public int GetBannerIndex(int index) => _blocks.FindIndex(block => block.Item == index);

    /// <summary>How many banners stand somewhere before an item.</summary>
    public int GetPrevBannerCount(int index)
    {
        int banners = _blocks.Count;
        while (banners > 0 && _blocks[banners - 1].Item > index)
            banners--;
        return banners;
    }

    /// <summary>The cell of an item, counting the empty cells that end the line before each banner.</summary>
    public int GetIndexInView(int index) =>
        GetPrevBannerCount(index) is > 0 and var banners
            ? _blocks[banners - 1].Line * CellsPerLine + index - _blocks[banners - 1].Item
            : index;

    /// <summary>The cells up to the last item, empty ones included.</summary>
    public int GetMaxCountInView() => GetIndexInView(ItemCount - 1) + 1;

    /// <summary>Whether the banner overlaps the viewport. Moves the banners' measuring object there.</summary>
    public bool IsBannerVisibleInViewport(int banner)
    {
        FindPlaces();
        if (banner < 0 || banner >= _blocks.Count)
            return false;
        var area = AreaOfBanner(banner);
        if (BannerPrototype is { } prototype)
            PlaceIn(prototype, area);
        return area.Overlaps(FindWindow());
    }

    public override void ClearItems()
    {
        base.ClearItems();
        _banners.Clear();
    }

    public override void SortItems()
    {
        base.SortItems();
        _banners.Sort(inFront: _bannerAtFrontOfItems);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        if (_bannerName.Length > 0)
            BannerPrefab = Object.Find(_bannerName);
    }

    public override void SetCellsAlongAxis(int axis)
    {
        base.SetCellsAlongAxis(axis);
        if (axis == 1)
            _banners.Place();
    }

    private protected override void BeforeLayout()
    {
        // The owner may have changed its list in place.
        _bannerIndexes?.Sort();
        if (_bannerIndexes is null ? _knownIndexes.Count == 0 : ListEquals(_knownIndexes, _bannerIndexes))
            return;
        _knownIndexes.Clear();
        _knownIndexes.AddRange(_bannerIndexes ?? []);
        MarkDirty();
    }

    private protected override void ShowItems(in Rect window, bool reEnable)
    {
        base.ShowItems(window, reEnable);
        _banners.Show(window, reEnable);
    }

    private protected override int CountLines()
    {
        _blocks.Clear();
        ListBlock last = default;
        foreach (int index in _knownIndexes)
            if (index >= 0 && index < ItemCount && (_blocks.Count == 0 || index > last.Item))
                _blocks.Add(last = new(index, last.Line + LinesFor(index - last.Item, CellsPerLine)));
        _banners.Count = _blocks.Count;
        return last.Line + LinesFor(ItemCount - last.Item, CellsPerLine);
    }

    private protected override Vector2 OffsetOf(int index)
    {
        var offset = base.OffsetOf(GetIndexInView(index));
        offset[StackAxis] += GetPrevBannerCount(index) * BannerStep;
        return offset;
    }

    /// <summary>Along a line a banner is aligned by itself, since it may be longer than the few cells in use.</summary>
    private Rect AreaOfBanner(int banner)
    {
        var offset = OffsetOf(_blocks[banner].Item);
        offset[StackAxis] -= BannerStep;
        var area = AreaAt(offset, _bannerSize);
        float start = StartOffset(LineAxis, _bannerSize[LineAxis]);
        return LineAxis == 0 ? area with { X = start } : area with { Y = start };
    }
}
