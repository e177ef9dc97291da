namespace GameEngine;

/// <summary>The input events since the last frame, in order.</summary>
public sealed class InputQueue
{
    private readonly Queue<InputEvent> _events = new();

    public void Add(in InputEvent happened) => _events.Enqueue(happened);

    internal bool TryTake(out InputEvent happened) => _events.TryDequeue(out happened);
}
