using System.Numerics;

namespace GameEngine;

/// <summary>The state of one press from down to up. The object is pooled, so do not keep it after the press.</summary>
public sealed class PointerEvent
{
    /// <summary>0 is the mouse or the first finger.</summary>
    public int Pointer { get; internal set; }

    /// <summary>In units of the screen; during a drag it may lie outside.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The movement since this pointer's last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>True once the press has become a drag.</summary>
    public bool Dragging { get; internal set; }

    /// <summary>True for the second half of a double click. A switch ignores it, or it would be where it was.</summary>
    public bool IsSecondClick { get; internal set; }

    /// <summary>Wheel notches; turning away from the player is positive.</summary>
    public float Notches { get; internal set; }

    /// <summary>Prevents the click at the release, for example after a long press.</summary>
    public void CancelClick() => IsClickCancelled = true;

    /// <summary>In a begin-drag or wheel handler: passes the event on to the next handler among the ancestors.</summary>
    public void PassOn() => IsPassedOn = true;

    /// <summary>In a begin-drag handler: transfers the press to the target, as if it had begun there.</summary>
    public void HandOver(SceneObject target) => (IsPassedOn, HandOverTarget) = (true, target);

    /// <summary>
    /// Converts the position to a rectangle's local coordinates through its canvas's camera. Returns false without a camera.
    /// </summary>
    public bool TryGetLocal(RectTransform target, out Vector2 local)
    {
        local = default;
        return target != null
            && target.Object.GetComponentInParent<Canvas>()?.Camera is { } camera
            && camera.ScreenToLocal(Position, target, out local);
    }

    internal bool IsClickCancelled,
        IsPassedOn;
    internal SceneObject? PressHandler,
        ClickHandler,
        DragHandler,
        HandOverTarget;

    internal void Start(int pointer, Vector2 position)
    {
        (Pointer, Position, PressPosition, Delta, Notches) = (pointer, position, position, default, 0);
        Dragging = IsSecondClick = IsClickCancelled = IsPassedOn = false;
        PressHandler = ClickHandler = DragHandler = null;
    }

    internal void MoveTo(Vector2 position) => (Delta, Position) = (position - Position, position);
}
