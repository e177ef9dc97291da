using System.Numerics;

namespace GameEngine;

public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
    FocusGained,
    FocusLost,
    Minimised,
    Restored,
    CloseRequest,
}

public enum Key
{
    None,
    Escape,
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    Space,
    A,
    C,
    V,
    X,
    Z,
    F11,
    F12,
    BackQuote,
}

/// <param name="Position">In units of the logical screen, origin lower left; may lie outside of it.</param>
/// <param name="Pointer">0 is the mouse with its left button; tests may script a second finger.</param>
/// <param name="Amount">Notches of the wheel.</param>
/// <param name="Character">One UTF-16 unit of typed text.</param>
public readonly record struct InputEvent(
    InputKind Kind,
    Vector2 Position = default,
    int Pointer = 0,
    float Amount = 0,
    Key Key = Key.None,
    char Character = '\0',
    bool Control = false,
    bool Shift = false
);
