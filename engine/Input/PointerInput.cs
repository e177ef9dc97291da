namespace GameEngine;

/// <summary>Turns what the window reports into touches, clicks and drags of scene objects.</summary>
public sealed class PointerInput(IInputSource source)
{
    private readonly InputQueue _queue = new();

    internal void Step()
    {
        source.Poll(_queue);
        while (_queue.TryTake(out var happened))
            GameLoop.Current.Application.Handle(happened);
    }
}
