using System.Collections;
using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>Detects a long press on its object and repeats its event while the press lasts.</summary>
public class LongPress : Component, IPointerDown, IPointerUp, IBeginDrag
{
    public sealed class LongPressEvent : Signal;

    public sealed class LongPressChangedEvent : Signal<bool>;

    /// <summary>The distance a finger may move without cancelling the press.</summary>
    private const float Stillness = 10;
    private const double Tolerance = 1e-5; // times add up from frames, and 10 x 0.1 must reach 1

    [Field]
    private float _threshold;

    [Field]
    private float _interval;
    private Routine? _watch;
    private PointerEvent? _press;
    private bool _isLongPress;

    /// <summary>Raised when the threshold is reached and again after each interval.</summary>
    public LongPressEvent OnLongPress { get; } = new();

    /// <summary>Raised when a long press ends by a release or by the start of a drag.</summary>
    public LongPressEvent OnLongPressEnd { get; } = new();

    /// <summary>Raised when a long press begins or ends.</summary>
    public LongPressChangedEvent OnStateChanged { get; } = new();

    public bool IsLongPressing() => _isLongPress;

    public void LongPressStart()
    {
        ClearData();
        _watch = StartRoutine(Watch());
    }

    public void LongPressEnd()
    {
        bool wasLong = _isLongPress;
        ClearData();
        if (!wasLong)
            return;
        OnLongPressEnd.Raise();
        OnStateChanged.Raise(false);
    }

    /// <summary>Cancels the press without raising an event.</summary>
    public void ClearData()
    {
        _watch?.Stop();
        (_watch, _press, _isLongPress) = (null, null, false);
    }

    public void RemoveAllListeners()
    {
        OnLongPress.Clear();
        OnLongPressEnd.Clear();
        OnStateChanged.Clear();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1)
            return;
        LongPressStart();
        _press = e;
    }

    public virtual void OnPointerUp(PointerEvent e) => LongPressEnd();

    public virtual void OnBeginDrag(PointerEvent e) => LongPressEnd();

    protected override void OnDisabled() => ClearData();

    /// <summary>True when the finger has moved away. It is checked here because no drag event arrives if nothing handles drags.</summary>
    private bool HasMoved => _press is { } press && Vector2.Distance(press.Position, press.PressPosition) > Stillness;

    private IEnumerator Watch()
    {
        double since = GameLoop.Current.Clock.Time;
        while (true)
        {
            yield return null;
            double now = GameLoop.Current.Clock.Time;
            if (HasMoved)
                LongPressEnd();
            else if (now - since >= (_isLongPress ? _interval : _threshold) - Tolerance)
            {
                since = now;
                RaiseLongPress();
            }
        }
    }

    private void RaiseLongPress()
    {
        bool isFirst = !_isLongPress;
        _isLongPress = true;
        _press?.CancelClick(); // a long press is no click
        OnLongPress.Raise();
        if (isFirst && _isLongPress) // a listener may have ended it
            OnStateChanged.Raise(true);
    }
}
