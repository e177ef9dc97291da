/*
 * Passes the engine's drag callbacks on as signals. _isDragging ties them together: only a begin
 * with exactly one touch sets it, and without it moves and ends are not reported.
 */
using GameEngine;

namespace Ostrel.UI;

/// <summary>Reports single-finger drags of its object.</summary>
public sealed class UISpriteDraggable : Component, IBeginDrag, IDrag, IEndDrag
{
    public sealed class UISpriteDraggableDragEvent : Signal<PointerEvent>;

    private bool _isDragging;

    public UISpriteDraggableDragEvent OnBeginDrag { get; } = new();
    public UISpriteDraggableDragEvent OnDragging { get; } = new();
    public UISpriteDraggableDragEvent OnEndDrag { get; } = new();

    private static bool IsSingleTouch => GameLoop.Current.Input.TouchCount == 1;

    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
        if (_isDragging || !IsSingleTouch)
            return;
        OnBeginDrag.Raise(e);
        _isDragging = true;
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        // A second finger silences the moves without ending the drag; they resume when one touch
        // is left.
        if (_isDragging && IsSingleTouch)
            OnDragging.Raise(e);
    }

    void IEndDrag.OnEndDrag(PointerEvent e)
    {
        // The touch count is not tested here, so a drag that lost its single touch still reports
        // its end.
        if (!_isDragging)
            return;
        OnEndDrag.Raise(e);
        _isDragging = false;
    }
}
