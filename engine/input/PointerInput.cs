using System.Numerics;

namespace GameEngine;

/// <summary>Turns raw input events into presses, clicks and drags of scene objects.</summary>
public sealed class PointerInput
{
    /// <summary>The distance that a press must move to become a drag.</summary>
    private const float DragDistance = 10;
    private const float WheelAxisPerNotch = .1f;

    private readonly IInputSource _source;
    private readonly InputQueue _queue = new();
    private readonly HitTest _hitTest;
    private readonly List<PointerEvent> _presses = [];
    private readonly List<Touch> _touches = []; // in the order of the presses
    private readonly Stack<PointerEvent> _spare = new();
    private readonly HashSet<Key> _heldKeys = [],
        _pressedKeys = [];
    private readonly PointerEvent _wheel = new();
    private readonly LastClick _lastClick = new();
    private IKeyReceiver? _keyReceiver;

    public PointerInput(IInputSource source)
    {
        _source = source;
        _hitTest = new(Colliders);
    }

    internal HashSet<Collider> Colliders { get; } = [];

    /// <summary>The pointers that are down. A touch counts until all events of its release have been handled.</summary>
    public IReadOnlyList<Touch> Touches => _touches;
    public int TouchCount => _touches.Count;

    /// <summary>The last screen position of the mouse or the first finger.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>True when the first finger or the left button went down in this frame.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>This frame's wheel movement over the board, 0.1 per notch. Wheel events over the UI are not included.</summary>
    public float WheelAxis { get; private set; }

    /// <summary>Whether the key went down in this frame and no input field consumed it.</summary>
    public bool WasKeyPressed(Key key) => _pressedKeys.Contains(key);

    public bool IsOverInterface(Vector2 point) => _hitTest.Top(point, interfaceOnly: true) != null;

    /// <summary>All objects at a point that take touches, from front to back.</summary>
    public void GetHits(Vector2 point, List<SceneObject> frontToBack) => _hitTest.Find(point, frontToBack);

    /// <summary>
    /// Tells that an object now shows something else, such as a list row that got another entry. The second half of a double click on what it
    /// was before does not reach it.
    /// </summary>
    public void Renew(SceneObject reused) => _lastClick.Renew(reused);

    /// <summary>The receiver that has the keyboard focus. Setting another one ends the editing in the current one.</summary>
    internal IKeyReceiver? KeyReceiver
    {
        get => _keyReceiver;
        set
        {
            if (ReferenceEquals(_keyReceiver, value))
                return;
            var last = _keyReceiver;
            _keyReceiver = value;
            if (last is not null)
                Guard.Run(last, static receiver => receiver.OnKeysLost());
        }
    }

    internal void Step()
    {
        WasPressed = false;
        WheelAxis = 0;
        _pressedKeys.Clear();
        for (int i = 0; i < _touches.Count; i++)
            _touches[i] = _touches[i] with { Phase = TouchPhase.Stationary };
        _source.Poll(_queue);
        while (_queue.TryTake(out var happened))
            Handle(happened);
    }

    private void Handle(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.PointerDown:
                Press(happened.Pointer, happened.Position);
                break;
            case InputKind.PointerMove:
                Move(happened.Pointer, happened.Position);
                break;
            case InputKind.PointerUp:
                Release(FindPress(happened.Pointer), happened.Position);
                break;
            case InputKind.Wheel:
                HandleWheel(happened);
                break;
            case InputKind.KeyDown or InputKind.KeyUp or InputKind.Text:
                HandleKey(happened);
                break;
            default:
                if (happened.Kind is InputKind.FocusLost or InputKind.Minimised)
                    ReleaseAll();
                GameLoop.Current.Application.Handle(happened);
                break;
        }
    }

    private void Press(int pointer, Vector2 position)
    {
        Cancel(FindPress(pointer)); // ends an earlier press whose release was never reported
        if (pointer == 0)
            (Position, WasPressed) = (position, true);
        _touches.Add(new(pointer, position, TouchPhase.Began));
        var press = _spare.Count > 0 ? _spare.Pop() : new();
        press.Start(pointer, position);
        _presses.Add(press);

        var hit = _hitTest.Top(position);
        if (_keyReceiver is not null && !IsWithin(hit, _keyReceiver.Object))
            KeyReceiver = null;
        press.ClickHandler = PointerDelivery.FindHandler(hit, PointerEventKind.Click);
        press.PressHandler = PointerDelivery.FindHandler(hit, PointerEventKind.Down) ?? press.ClickHandler;
        press.DragHandler = PointerDelivery.FindHandler(hit, PointerEventKind.Drag);
        _lastClick.Judge(press);
        PointerDelivery.Send(press.PressHandler, PointerEventKind.Down, press);
        PointerDelivery.Send(press.DragHandler, PointerEventKind.PossibleDrag, press);
    }

    private void Move(int pointer, Vector2 position)
    {
        if (pointer == 0)
            Position = position;
        if (FindPress(pointer) is not { } press || press.Position == position)
            return;
        press.MoveTo(position);
        _touches[_presses.IndexOf(press)] = new(pointer, position, TouchPhase.Moved);
        if (!press.Dragging && press.DragHandler != null && Vector2.Distance(press.PressPosition, position) >= DragDistance)
            BeginDrag(press);
        if (press.Dragging)
            PointerDelivery.Send(press.DragHandler, PointerEventKind.Drag, press);
    }

    private static void BeginDrag(PointerEvent press)
    {
        press.Dragging = true;
        while (true)
        {
            (press.IsPassedOn, press.HandOverTarget) = (false, null);
            PointerDelivery.Send(press.DragHandler, PointerEventKind.BeginDrag, press);
            if (!press.IsPassedOn)
                break;
            if (press.HandOverTarget is { } target)
            {
                PointerDelivery.Send(press.PressHandler, PointerEventKind.Up, press);
                press.PressHandler = PointerDelivery.FindHandler(target, PointerEventKind.Down);
                PointerDelivery.Send(press.PressHandler, PointerEventKind.Down, press);
            }
            var next = press.HandOverTarget ?? press.DragHandler!.Transform.Parent?.Object;
            press.DragHandler = PointerDelivery.FindHandler(next, PointerEventKind.Drag);
            PointerDelivery.Send(press.DragHandler, PointerEventKind.PossibleDrag, press);
        }
        press.Dragging = press.DragHandler is not null;
        if (!press.Dragging || ReferenceEquals(press.PressHandler, press.DragHandler))
            return;
        // Dragging a list releases the button under the pointer.
        PointerDelivery.Send(press.PressHandler, PointerEventKind.Up, press);
        press.PressHandler = null;
    }

    private void Release(PointerEvent? press, Vector2 position)
    {
        if (press is null)
            return;
        press.MoveTo(position);
        if (press.Pointer == 0)
            Position = position;
        PointerDelivery.Send(press.PressHandler, PointerEventKind.Up, press);
        if (!press.Dragging && !press.IsClickCancelled)
            Click(press);
        if (press.Dragging)
            PointerDelivery.Send(press.DragHandler, PointerEventKind.EndDrag, press);
        _touches.RemoveAt(_presses.IndexOf(press));
        _presses.Remove(press);
        _spare.Push(press);
    }

    private void Click(PointerEvent press)
    {
        _lastClick.Remember(press);
        if (
            press.ClickHandler != null
            && PointerDelivery.FindHandler(_hitTest.Top(press.Position), PointerEventKind.Click) == press.ClickHandler
        )
            PointerDelivery.Send(press.ClickHandler, PointerEventKind.Click, press);
    }

    private void Cancel(PointerEvent? press)
    {
        press?.CancelClick();
        Release(press, press?.Position ?? default);
    }

    private void ReleaseAll()
    {
        _heldKeys.Clear();
        while (_presses.Count > 0)
            Cancel(_presses[^1]);
    }

    private void HandleWheel(in InputEvent turned)
    {
        Position = turned.Position;
        _wheel.Start(turned.Pointer, turned.Position);
        _wheel.Notches = turned.Amount;
        var hit = _hitTest.Top(turned.Position);
        while (PointerDelivery.FindHandler(hit, PointerEventKind.Wheel) is { } handler)
        {
            _wheel.IsPassedOn = false;
            PointerDelivery.Send(handler, PointerEventKind.Wheel, _wheel);
            if (!_wheel.IsPassedOn)
                return;
            hit = handler.Transform.Parent?.Object;
        }
        // Signs and bubbles stand in the world and zoom with it; only the interface that lies over the world stops the wheel.
        if (_hitTest.Top(turned.Position, interfaceOnly: true)?.GetComponentInParent<Canvas>()?.OwnCamera is null)
            WheelAxis += turned.Amount * WheelAxisPerNotch;
    }

    private void HandleKey(in InputEvent typed)
    {
        bool isFresh = typed.Kind == InputKind.KeyDown && _heldKeys.Add(typed.Key); // a held key sends repeated KeyDown events
        if (typed.Kind == InputKind.KeyUp)
            _heldKeys.Remove(typed.Key);
        else if (_keyReceiver?.OnKey(typed) != true && isFresh)
            _pressedKeys.Add(typed.Key);
    }

    private PointerEvent? FindPress(int pointer)
    {
        foreach (var press in _presses)
            if (press.Pointer == pointer)
                return press;
        return null;
    }

    internal static bool IsWithin(SceneObject? inner, SceneObject outer)
    {
        for (var at = inner?.Transform; at is not null; at = at.Parent)
            if (ReferenceEquals(at.Object, outer))
                return true;
        return false;
    }
}
