/*
 * Poll turns Raylib's current state into queued events, once per frame. The fields hold what was
 * last reported, and the Read methods compare with them, so that only changes are queued. The
 * mouse comes first, then text, keys and the window's own state.
 */
using System.Text;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>Reports the mouse, keyboard and window events since the last frame.</summary>
internal sealed class WindowInput(GameWindow window) : IInputSource
{
    /// <summary>
    /// Two codes may lead to one Key, as both Enter keys do.
    /// </summary>
    private static readonly (KeyboardKey Code, Key Key)[] _keys =
    [
        (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Space, Key.Space),
        (KeyboardKey.A, Key.A),
        (KeyboardKey.C, Key.C),
        (KeyboardKey.V, Key.V),
        (KeyboardKey.X, Key.X),
        (KeyboardKey.Z, Key.Z),
        (KeyboardKey.F12, Key.F12),
        (KeyboardKey.Grave, Key.BackQuote),
    ];

    /// <summary>
    /// Runs parallel to _keys, by code and not by Key. A release or repeat is reported only for a
    /// key whose press was reported.
    /// </summary>
    private readonly bool[] _held = new bool[_keys.Length];
    private System.Numerics.Vector2 _position;
    private bool _pressed,
        _focused = true,
        _minimised;

    public void Poll(InputQueue queue)
    {
        // A lost window gets no further Raylib calls here. Repeated polls add nothing, because
        // Minimise reports only a change; once the window is back, ReadWindow reports it as
        // restored.
        if (window.IsLost)
        {
            Minimise(queue, true); // ends a drag and all drawing
            return;
        }
        // Must run before the events are polled, since it sets the state that polling may
        // overwrite.
        PrepareButton();
        Raylib.PollInputEvents();
        ReadMouse(queue);
        ReadText(queue);
        ReadKeys(queue);
        ReadWindow(queue);
    }

    /// <summary>
    /// Detects touchpad taps that go down and up within one frame, of which Raylib keeps only the final state. Raylib has two states for
    /// each button, mouse and touch, and every real event sets both. This sets the touch state to the opposite value; if the two still
    /// differ after polling, no event occurred.
    /// </summary>
    private void PrepareButton()
    {
        const uint released = 5,
            pressed = 6;
        Raylib.PlayAutomationEvent(new() { Type = _pressed ? released : pressed });
    }

    private void ReadMouse(InputQueue queue)
    {
        var position = window.MousePosition;
        // The move is queued before any button event, which takes its place from _position.
        if (position != _position)
            queue.Add(new(InputKind.PointerMove, _position = position));
        // Raylib answers yes to both questions while its two states differ, so unequal answers
        // mean that a real event came.
        bool isDown = Raylib.IsMouseButtonDown(MouseButton.Left),
            isUp = Raylib.IsMouseButtonUp(MouseButton.Left);
        if (isDown != isUp)
        {
            // An event that ends in the known state hides a change in between. For a tap, _pressed
            // and isDown are both false: this line adds the press, and the next adds the release.
            if (isDown == _pressed)
                AddButton(queue, !isDown);
            AddButton(queue, isDown);
            _pressed = isDown;
        }
        if (Raylib.GetMouseWheelMoveV().Y is not 0 and var notches)
            queue.Add(new(InputKind.Wheel, position, Amount: notches));
    }

    private void AddButton(InputQueue queue, bool down) => queue.Add(new(down ? InputKind.PointerDown : InputKind.PointerUp, _position));

    private static void ReadText(InputQueue queue)
    {
        // A character beyond 0xFFFF, such as an emoji, takes two UTF-16 units and arrives as two
        // Text events.
        Span<char> units = stackalloc char[2];
        // Empties Raylib's queue, which returns 0 at its end. Codes that are no valid character
        // are skipped.
        while (Raylib.GetCharPressed() is not 0 and var code)
            if (Rune.TryCreate(code, out var rune))
                foreach (char unit in units[..rune.EncodeToUtf16(units)])
                    queue.Add(new(InputKind.Text, Character: unit));
    }

    private void ReadKeys(InputQueue queue)
    {
        // Control and Super count as the same modifier.
        bool control = IsDown(KeyboardKey.LeftControl, KeyboardKey.RightControl) || IsDown(KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
        bool shift = IsDown(KeyboardKey.LeftShift, KeyboardKey.RightShift);
        while (Raylib.GetKeyPressed() is not 0 and var code)
            switch ((KeyboardKey)code)
            {
                case KeyboardKey.F11:
                    // Handled here and not passed on to the queue.
                    window.FullScreen = !window.FullScreen;
                    break;
                // A modifier that was pressed and released within this frame still applies to the keys after it.
                case KeyboardKey.LeftControl or KeyboardKey.RightControl or KeyboardKey.LeftSuper or KeyboardKey.RightSuper:
                    control = true;
                    break;
                case KeyboardKey.LeftShift or KeyboardKey.RightShift:
                    shift = true;
                    break;
                default:
                    // Keys missing from the table give -1 and are dropped.
                    if (IndexOf((KeyboardKey)code) is >= 0 and var index)
                        AddKey(queue, index, down: true, control, shift);
                    break;
            }
        // Runs after the presses, so a key that went down and up within one frame gets its KeyDown
        // above and its KeyUp here. A repeat is queued as another KeyDown.
        for (int i = 0; i < _keys.Length; i++)
            if (_held[i] && !Raylib.IsKeyDown(_keys[i].Code))
                AddKey(queue, i, down: false, control, shift);
            else if (_held[i] && Raylib.IsKeyPressedRepeat(_keys[i].Code))
                AddKey(queue, i, down: true, control, shift);
    }

    private static int IndexOf(KeyboardKey code) => Array.FindIndex(_keys, key => key.Code == code);

    private void AddKey(InputQueue queue, int index, bool down, bool control, bool shift)
    {
        _held[index] = down;
        queue.Add(new(down ? InputKind.KeyDown : InputKind.KeyUp, Key: _keys[index].Key, Control: control, Shift: shift));
    }

    private static bool IsDown(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);

    private void ReadWindow(InputQueue queue)
    {
        // The assignment flips the stored state, and its new value selects the event.
        if (Raylib.IsWindowFocused() != _focused)
            queue.Add(new((_focused = !_focused) ? InputKind.FocusGained : InputKind.FocusLost));
        Minimise(queue, Raylib.IsWindowMinimized());
        if (Raylib.WindowShouldClose())
            queue.Add(new(InputKind.CloseRequest));
    }

    private void Minimise(InputQueue queue, bool minimised)
    {
        if (_minimised != minimised)
            queue.Add(new((_minimised = minimised) ? InputKind.Minimised : InputKind.Restored));
    }
}
