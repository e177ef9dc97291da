using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Lets a window hear of the drags on one of its parts. A second finger begins none.</summary>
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
