using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Forwards the taps on an object to listeners.</summary>
public sealed class PointerEventDispatcher : Component, IPointerClick
{
    public Signal<PointerEvent> OnPointerClickEvent { get; } = new();

    public void RemoveAllListeners() => OnPointerClickEvent.Clear();

    public void OnPointerClick(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount <= 1)
            OnPointerClickEvent.Raise(e);
    }
}
