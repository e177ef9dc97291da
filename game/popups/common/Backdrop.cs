using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// The invisible cover around a popup. It hands taps and drags to whatever lies behind it, so an open popup never costs the player an extra tap.
/// The template puts it on the object of the button that closes the popup, ahead of that button.
/// </summary>
public sealed class Backdrop : Component, IPointerClick, IBeginDrag, IDrag
{
    private readonly List<SceneObject> _hits = [];

    /// <summary>Closes the popup as a tap beside it does.</summary>
    public void Close() => GetComponent<Button>()?.Clicked.Raise();

    public void OnPointerClick(PointerEvent e)
    {
        var behind = HitsBehind(e.Position).FirstOrDefault();
        PointerDelivery.Send(PointerDelivery.FindHandler(behind, PointerEventKind.Click), PointerEventKind.Click, e);
    }

    /// <summary>Dragging an item closes the popup. Dragging the ground pans the board and leaves the popup open.</summary>
    public void OnBeginDrag(PointerEvent e)
    {
        var target = DragThrough.FindTarget(HitsBehind(e.PressPosition));
        if (target == null)
            return;
        e.HandOver(target);
        if (target.GetComponent<GoodsMovement>() != null)
            Close();
    }

    /// <summary>Only objects with this handler are offered a drag; <see cref="OnBeginDrag"/> then hands it over.</summary>
    public void OnDrag(PointerEvent e) { }

    /// <summary>Front to back. Empty on the popup's panel, because the player cannot see what lies behind that.</summary>
    private IEnumerable<SceneObject> HitsBehind(Vector2 point)
    {
        GameLoop.Current.Input.GetHits(point, _hits);
        return _hits.FirstOrDefault() == Object ? _hits.Where(static hit => hit.GetComponentInParent<Backdrop>() == null) : [];
    }
}
