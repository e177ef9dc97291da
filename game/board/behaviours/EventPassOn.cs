using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Forwards pointer events to the first object behind it that has no such component. This lets a drag on an immovable item pan the board.
/// </summary>
public sealed class EventPassOn : Component, IPointerDown, IPointerUp, IPointerClick, IPossibleDrag, IBeginDrag, IDrag, IEndDrag
{
    private readonly List<SceneObject> _hits = [];

    [Field]
    private bool _enable;
    private SceneObject? _pointerPress,
        _pointerDrag;
    private PointerEvent? _dragData;

    /// <summary>True while a drag is being forwarded.</summary>
    public bool Dragging { get; private set; }

    /// <summary>Switching it off during a drag also ends the drag for the object behind.</summary>
    public bool Enable
    {
        get => _enable;
        set
        {
            if (!value)
                EndDrag();
            _enable = value;
        }
    }

    public void OnPointerDown(PointerEvent e)
    {
        Dragging = false;
        var behind = _enable ? FindBehind(e) : null;
        _pointerPress =
            PointerDelivery.FindHandler(behind, PointerEventKind.Down) ?? PointerDelivery.FindHandler(behind, PointerEventKind.Click);
        _pointerDrag = PointerDelivery.FindHandler(behind, PointerEventKind.Drag);
        PointerDelivery.Send(_pointerPress, PointerEventKind.Down, e);
    }

    public void OnPointerUp(PointerEvent e) => Pass(_pointerPress, PointerEventKind.Up, e);

    public void OnPointerClick(PointerEvent e)
    {
        if (_pointerPress != null && PointerDelivery.FindHandler(FindBehind(e), PointerEventKind.Click) == _pointerPress)
            Pass(_pointerPress, PointerEventKind.Click, e);
    }

    public void OnPossibleDrag(PointerEvent e) => Pass(_pointerDrag, PointerEventKind.PossibleDrag, e);

    public void OnBeginDrag(PointerEvent e)
    {
        if (!_enable)
            return;
        Pass(_pointerDrag, PointerEventKind.BeginDrag, e);
        if (_pointerPress != _pointerDrag)
            Pass(_pointerPress, PointerEventKind.Up, e);
        _pointerPress = null;
        (Dragging, _dragData) = (true, e);
    }

    public void OnDrag(PointerEvent e) => Pass(_pointerDrag, PointerEventKind.Drag, e);

    public void OnEndDrag(PointerEvent e) => EndDrag();

    protected override void OnDisabled() => EndDrag();

    private void EndDrag()
    {
        if (Dragging)
            Pass(_pointerDrag, PointerEventKind.EndDrag, _dragData!);
        Dragging = false;
    }

    private void Pass(SceneObject? target, PointerEventKind kind, PointerEvent e)
    {
        if (_enable)
            PointerDelivery.Send(target, kind, e);
    }

    /// <summary>
    /// Skips the hits in front of this object and the children of other forwarding objects. Either could send the event back here, without
    /// end.
    /// </summary>
    private SceneObject? FindBehind(PointerEvent e)
    {
        GameLoop.Current.Input.GetHits(e.Position, _hits);
        int own = _hits.FindIndex(hit => hit.GetComponentInParent<EventPassOn>() == this);
        int behind = _hits.FindIndex(own + 1, static hit => hit.GetComponentInParent<EventPassOn>() == null);
        return behind < 0 ? null : _hits[behind];
    }
}
