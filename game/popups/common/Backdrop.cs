using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// The invisible cover around a popup. A tap beside the popup closes it and reaches what lies there, too: nobody should have to tap twice. In the
/// template it stands before the button that closes the popup.
/// </summary>
public sealed class Backdrop : Component, IPointerClick
{
    private readonly List<SceneObject> _hits = [];

    public void OnPointerClick(PointerEvent e)
    {
        GameLoop.Current.Input.GetHits(e.Position, _hits);
        var behind = _hits.Find(static hit => hit.GetComponentInParent<Backdrop>() == null);
        PointerDelivery.Send(PointerDelivery.FindHandler(behind, PointerEventKind.Click), PointerEventKind.Click, e);
    }
}
