using System.Numerics;

namespace GameEngine;

/// <summary>
/// A horizontal pager that snaps one page to the centre. It disables the <see cref="ScrollRect"/> of its object and moves the content
/// itself. The pages are the content's active children, spaced by its layout group.
/// </summary>
public class ScrollSnap : Component, ITouchArea, IPossibleDrag, IBeginDrag, IDrag, IEndDrag, IWheel, IUpdated
{
    /// <summary>The decay rate per second of the distance to the selected page.</summary>
    private const float SnapRate = 12;

    /// <summary>A drag by this fraction of a page turns the page.</summary>
    private const float PartToTurn = .1f;

    [Field]
    private ToggleGroup? _dots;
    private RectTransform _viewport = null!,
        _content = null!;
    private readonly List<RectTransform> _pages = [];
    private readonly List<Toggle> _toggles = [];
    private int _selected,
        _shownDot = -1;
    private (int Centred, int Selected) _lastReported = (-1, -1);
    private bool _isDragged,
        _isGliding;
    private Vector2 _grip;

    /// <summary>Raised with the page that is nearest to the centre and the selected page, when either changes.</summary>
    public Signal<int, int> Centred { get; } = new();

    /// <summary>
    /// The page indicator: one toggle for each page. The selected page's toggle is on, and tapping another selects its page.
    /// </summary>
    public ToggleGroup? Dots
    {
        get => _dots;
        set => _dots = value;
    }

    public int PageCount => Pages.Count;
    public int CurrentPage => _selected;

    bool ITouchArea.TakesTouches => true;

    private List<RectTransform> Pages
    {
        get
        {
            _pages.Clear();
            for (int i = 0; i < _content.ChildCount; i++)
                if (_content.GetChild(i) is RectTransform { Object.Active: true } page)
                    _pages.Add(page);
            return _pages;
        }
    }

    /// <param name="index">Beyond the end means last.</param>
    /// <param name="jump">Shows this page at once.</param>
    public void AddPage(RectTransform page, int index, bool jump = false)
    {
        if (page.Parent != _content)
            page.SetParent(_content, keepWorld: false);
        page.SiblingIndex = index;
        index = Pages.IndexOf(page);
        if (jump || _pages.Count == 1)
            _selected = index;
        else if (index <= _selected)
            _selected++;
        GameLoop.Current.Layout.LayOut(_content);
        Jump();
    }

    public void Next() => GoTo(_selected + 1);

    public void Previous() => GoTo(_selected - 1);

    public void GoTo(int page, bool jump = false)
    {
        _selected = Math.Clamp(page, 0, Math.Max(0, PageCount - 1));
        _isGliding = !jump;
        if (jump)
            Jump();
    }

    public virtual void OnPossibleDrag(PointerEvent e) { }

    public virtual void OnBeginDrag(PointerEvent e) => _isDragged = e.TryGetLocal(_viewport, out _grip);

    public virtual void OnDrag(PointerEvent e)
    {
        if (!_isDragged || !e.TryGetLocal(_viewport, out var at))
            return;
        float step = at.X - _grip.X;
        _grip = at;
        int page = NearestPage();
        bool isBeyondEnd = page == 0 && Distance(page) < 0 || page == _pages.Count - 1 && Distance(page) > 0;
        Move(isBeyondEnd ? step / 3 : step);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!_isDragged)
            return;
        _isDragged = false;
        int nearest = NearestPage();
        if (nearest != _selected || PageCount == 0)
        {
            GoTo(nearest);
            return;
        }
        float way = Distance(_selected) / _pages[_selected].Size.X;
        GoTo(
            _selected
                + (
                    way > PartToTurn ? 1
                    : way < -PartToTurn ? -1
                    : 0
                )
        );
    }

    public virtual void OnWheel(PointerEvent e) => GoTo(_selected - Math.Sign(e.Notches));

    public virtual void Update()
    {
        if (PageCount == 0)
            return;
        FollowDots();
        _selected = Math.Min(_selected, _pages.Count - 1);
        if (!_isDragged)
            Glide();
        var now = (NearestPage(), _selected);
        if (now == _lastReported)
            return;
        _lastReported = now;
        Centred.Raise(now.Item1, now._selected);
    }

    protected override void OnAwake()
    {
        if (GetComponent<ScrollRect>() is { } scroll)
            scroll.Enabled = false;
        if (Object.Find("Viewport/Content")?.Rect is { Parent: RectTransform viewport } content)
        {
            (_viewport, _content) = (viewport, content);
            return;
        }
        EngineLog.Error($"{Object.Path} has no child \"Viewport/Content\" for its pages.");
        Enabled = false;
    }

    protected override void OnDisabled() => _isDragged = false;

    private void Glide()
    {
        float left = Distance(_selected);
        if (_isGliding && Math.Abs(left) > .5f)
        {
            Move(left * (1 - MathF.Exp(-SnapRate * GameLoop.Current.Clock.RealDelta)));
            return;
        }
        _isGliding = false;
        Move(left);
    }

    private void Jump()
    {
        _isGliding = false;
        if (PageCount > 0)
            Move(Distance(_selected));
    }

    private void Move(float step)
    {
        if (step != 0)
            _content.AnchoredPosition += new Vector2(step, 0);
    }

    /// <summary>How far the content must move to the right to centre this page.</summary>
    private float Distance(int page)
    {
        var at = _pages[page];
        float centre = _content.LocalPosition.X + at.LocalPosition.X + at.Rect.Center.X;
        return _viewport.Rect.Center.X - centre;
    }

    private int NearestPage()
    {
        int nearest = 0,
            count = PageCount;
        for (int i = 1; i < count; i++)
            if (Math.Abs(Distance(i)) < Math.Abs(Distance(nearest)))
                nearest = i;
        return nearest;
    }

    private void FollowDots()
    {
        if (_dots == null)
            return;
        _toggles.Clear();
        _dots.Object.GetComponentsInChildren(_toggles, includeInactive: false);
        int on = _toggles.FindIndex(static toggle => toggle.IsOn);
        if (on >= 0 && on != _shownDot && _shownDot >= 0 && _shownDot < _toggles.Count)
            GoTo(on);
        _shownDot = _selected;
        if (_selected < _toggles.Count)
            _toggles[_selected].IsOn = true;
    }
}
