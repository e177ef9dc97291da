using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Forwards the drags on an object to listeners. A drag does not begin while a second finger is down.</summary>
public sealed class DragEventDispatcher : Component, IBeginDrag, IDrag, IEndDrag
{
    private bool _start;

    public Signal<PointerEvent> OnBeginDragEvent { get; } = new();
    public Signal<PointerEvent> OnDragEvent { get; } = new();
    public Signal<PointerEvent> OnEndDragEvent { get; } = new();

    public void RemoveAllListeners()
    {
        OnBeginDragEvent.Clear();
        OnDragEvent.Clear();
        OnEndDragEvent.Clear();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1)
            return;
        _start = true;
        OnBeginDragEvent.Raise(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (_start)
            OnDragEvent.Raise(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (_start)
            OnEndDragEvent.Raise(e);
        _start = false;
    }
}
