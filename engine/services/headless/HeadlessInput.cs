using System.Numerics;

namespace GameEngine;

/// <summary>Scripted input for tests. Events are delivered in the next frame, in order.</summary>
public sealed class HeadlessInput(HeadlessTime time) : IInputSource
{
    private readonly Queue<InputEvent> _events = new();

    /// <summary>What the next frame delivers.</summary>
    public IReadOnlyCollection<InputEvent> Pending => _events;

    /// <summary>Queues an event that has no method of its own.</summary>
    public void Add(in InputEvent happens) => _events.Enqueue(happens);

    public void Press(Vector2 position, int pointer = 0) => Add(new(InputKind.PointerDown, position, pointer));

    public void Move(Vector2 position, int pointer = 0) => Add(new(InputKind.PointerMove, position, pointer));

    public void Release(Vector2 position, int pointer = 0) => Add(new(InputKind.PointerUp, position, pointer));

    public void Tap(Vector2 position)
    {
        Press(position);
        Release(position);
    }

    public void Wheel(Vector2 position, float notches) => Add(new(InputKind.Wheel, position, Amount: notches));

    /// <summary>Presses and releases a key.</summary>
    public void Press(Key key, bool control = false, bool shift = false)
    {
        Add(new(InputKind.KeyDown, Key: key, Control: control, Shift: shift));
        Add(new(InputKind.KeyUp, Key: key, Control: control, Shift: shift));
    }

    public void Type(string text)
    {
        foreach (char character in text)
            Add(new(InputKind.Text, Character: character));
    }

    public void Focus(bool focused) => Add(new(focused ? InputKind.FocusGained : InputKind.FocusLost));

    public void Minimise() => Add(new(InputKind.Minimised));

    public void Restore() => Add(new(InputKind.Restored));

    public void AskToClose() => Add(new(InputKind.CloseRequest));

    void IInputSource.Poll(InputQueue queue)
    {
        // Poll runs once per frame, so it also advances the wall clock by the frame's time.
        time.Advance(TimeSpan.FromSeconds(GameLoop.Current.Clock.RealDelta));
        while (_events.TryDequeue(out var happens))
            queue.Add(happens);
    }
}
