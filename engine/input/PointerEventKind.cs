/*
 * Tells PointerInput's deliveries apart; on a release, Up is sent before Click or EndDrag.
 */
namespace GameEngine;

public enum PointerEventKind
{
    Down,
    Up,
    Click,
    PossibleDrag,
    BeginDrag,
    Drag,
    EndDrag,
    Wheel,
}
