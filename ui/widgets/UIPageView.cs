using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// A pager that shows any number of pages on three reused panels, its first three children. The middle panel is visible;
/// the panel that is dragged out of view is reused for the next page. Listeners fill the panels.
/// </summary>
public class UIPageView : Component, IUpdated, IBeginDrag, IDrag, IEndDrag
{
    public sealed class UIPageViewItemChangedEvent : Signal<RectTransform, Direction>;

    /// <summary>The direction in which the panels move: left to a later page, right to an earlier one.</summary>
    public enum Direction
    {
        Left,
        Right,
    }

    /// <summary>A drag by this fraction of the distance between panels turns the page.</summary>
    private const float PartToTurn = .1f;
    private const float SnapSeconds = .5f;

    [Field]
    private float _multiple = 2;

    [Field("minimum")]
    private int _minimumPage = 1;

    [Field("maximum")]
    private int _maximumPage = 5;
    private readonly RectTransform[] _panels = new RectTransform[3]; // left, middle, right
    private float _start,
        _from,
        _snapped = 1;
    private bool _isDragged;

    /// <summary>Raised with the panel that became the middle one; the listener fills it with <see cref="CurrentPage"/>.</summary>
    public UIPageViewItemChangedEvent OnItemChanged { get; } = new();

    /// <summary>
    /// Raised once for each movement, when it ends or the next one begins. The direction is always left, even when no page was turned.
    /// </summary>
    public UIPageViewItemChangedEvent OnItemChangedComplete { get; } = new();

    /// <summary>Setting the page moves no panel and raises no event. A page out of range is ignored.</summary>
    public int CurrentPage
    {
        get;
        set
        {
            if (value >= _minimumPage && value <= _maximumPage)
                field = value;
        }
    } = 1;

    public RectTransform GetPageCentral() => _panels[1];

    private float Distance => _multiple * ScreenSize.Width;

    public void MoveToPage(int page)
    {
        if (page == CurrentPage || page < _minimumPage || page > _maximumPage)
            return;
        Turn(page);
        Snap();
    }

    /// <summary>The right panel becomes the middle one and shows this page; not on the last page.</summary>
    public void PageLeft(int newPage)
    {
        if (CurrentPage < _maximumPage)
            Rotate(newPage, Direction.Left);
    }

    /// <summary>The left panel becomes the middle one and shows this page; not on the first page.</summary>
    public void PageRight(int newPage)
    {
        if (CurrentPage > _minimumPage)
            Rotate(newPage, Direction.Right);
    }

    public virtual void OnBeginDrag(PointerEvent e) => _isDragged = _snapped >= 1 && GameLoop.Current.Input.TouchCount == 1;

    public virtual void OnDrag(PointerEvent e)
    {
        float way = e.Position.X - e.PressPosition.X;
        bool isBeyondEnd = way < 0 ? CurrentPage >= _maximumPage : CurrentPage <= _minimumPage;
        if (_isDragged && !isBeyondEnd)
            Place(_start + way);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!_isDragged)
            return;
        _isDragged = false;
        float way = _panels[1].AnchoredPosition.X - _start;
        if (Math.Abs(way) > Distance * PartToTurn)
            Turn(CurrentPage - Math.Sign(way));
        Snap();
    }

    public virtual void Update()
    {
        if (_snapped >= 1)
            return;
        _snapped = Math.Min(1, _snapped + GameLoop.Current.Clock.Delta / SnapSeconds);
        Place(float.Lerp(_from, _start, 1 - MathF.Pow(1 - _snapped, 4)));
        if (_snapped >= 1)
            Complete();
    }

    protected override void OnAwake()
    {
        for (int i = 0; i < _panels.Length; i++)
            _panels[i] = (RectTransform)Transform.GetChild(i);
        CurrentPage = Math.Max(CurrentPage, _minimumPage);
        _start = _panels[1].AnchoredPosition.X;
        Place(_start);
    }

    private void Turn(int page)
    {
        if (page > CurrentPage)
            PageLeft(page);
        else
            PageRight(page);
    }

    private void Rotate(int page, Direction direction)
    {
        var (left, middle, right) = (_panels[0], _panels[1], _panels[2]);
        (_panels[0], _panels[1], _panels[2]) = direction == Direction.Left ? (middle, right, left) : (right, left, middle);
        CurrentPage = page;
        OnItemChanged.Raise(_panels[1], direction);
    }

    private void Snap()
    {
        if (_snapped < 1)
            Complete(); // the movement that this one cuts short
        (_from, _snapped) = (_panels[1].AnchoredPosition.X, 0);
    }

    private void Complete() => OnItemChangedComplete.Raise(_panels[1], Direction.Left);

    private void Place(float middle)
    {
        for (int i = 0; i < _panels.Length; i++)
            _panels[i].AnchoredPosition = new Vector2(middle + (i - 1) * Distance, _panels[i].AnchoredPosition.Y);
    }
}
