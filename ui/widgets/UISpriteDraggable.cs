using GameEngine;

namespace Ostrel.UI;

/// <summary>Reports single-finger drags of its object.</summary>
public class UISpriteDraggable : Component, IBeginDrag, IDrag, IEndDrag
{
    private bool _isDragging;

    public Signal<PointerEvent> OnBegin { get; } = new();
    public Signal<PointerEvent> OnDragging { get; } = new();
    public Signal<PointerEvent> OnEnd { get; } = new();

    private static bool IsSingleTouch => GameLoop.Current.Input.TouchCount == 1;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (_isDragging || !IsSingleTouch)
            return;
        OnBegin.Raise(e);
        _isDragging = true;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (_isDragging && IsSingleTouch)
            OnDragging.Raise(e);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!_isDragging)
            return;
        OnEnd.Raise(e);
        _isDragging = false;
    }
}
