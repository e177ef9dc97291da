/*
 * Raises Clicked for a pointer click if the control is interactable and CanvasGroup.LetsClick
 * agrees.
 */
namespace GameEngine;

public class Button : Control, IPointerDown, IPointerUp, IPointerClick
{
    public Signal Clicked { get; } = new();

    public virtual void OnPointerDown(PointerEvent e) { }

    public virtual void OnPointerUp(PointerEvent e) { }

    /// <summary>
    /// An override must call the base method, or Clicked is not raised.
    /// </summary>
    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Interactable && CanvasGroup.LetsClick(Transform))
            Clicked.Raise();
    }
}
