using GameEngine;

namespace Hotfix.Game.UI.Guide;

/// <summary>Forwards presses, releases and clicks to another object, such as from the copy of a button to the real one.</summary>
public sealed class EventPropagation : Component, IPointerDown, IPointerUp, IPointerClick
{
    public SceneObject? Target { get; set; }

    public void OnPointerDown(PointerEvent e) => PointerDelivery.Send(Target, PointerEventKind.Down, e);

    public void OnPointerUp(PointerEvent e) => PointerDelivery.Send(Target, PointerEventKind.Up, e);

    public void OnPointerClick(PointerEvent e) => PointerDelivery.Send(Target, PointerEventKind.Click, e);
}
