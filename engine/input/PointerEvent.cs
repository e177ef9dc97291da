using System.Numerics;

namespace GameEngine;

/// <summary>
/// A press from its beginning to its end, as its handlers see it. One object serves all presses of a finger: keep it no longer than the press lasts.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>0 is the mouse or the first finger.</summary>
    public int Pointer { get; internal set; }

    /// <summary>In units of the screen; during a drag it may lie outside.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The way since the last event of this pointer.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The press has become a drag.</summary>
    public bool Dragging { get; internal set; }

    /// <summary>Turns of the wheel; away from the player is positive.</summary>
    public float Notches { get; internal set; }

    /// <summary>The release will not click, for example because the press was a long one and has done its work.</summary>
    public void CancelClick() => IsClickCancelled = true;

    /// <summary>For the beginning of a drag and for the wheel: this handler leaves it to the next one upwards.</summary>
    public void PassOn() => IsPassedOn = true;

    /// <summary>For the beginning of a drag: the press goes on as if it had begun on the target. This handler hears no more of it.</summary>
    public void HandOver(SceneObject target) => (IsPassedOn, HandOverTarget) = (true, target);

    /// <summary>The position in the units of a rectangle, seen through the camera of its canvas; false when there is none.</summary>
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
        Dragging = IsClickCancelled = IsPassedOn = false;
        PressHandler = ClickHandler = DragHandler = null;
    }

    internal void MoveTo(Vector2 position) => (Delta, Position) = (position - Position, position);
}
