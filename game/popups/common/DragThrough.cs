using GameEngine;
using Hotfix.Game.Behaviours;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// Lets a drag that begins on a small sign move what lies behind it, an item or the board. On a full board signs cover much of the items, and
/// only taps are meant for them.
/// </summary>
public sealed class DragThrough : Component, IBeginDrag, IDrag
{
    private readonly List<SceneObject> _hits = [];

    public void OnBeginDrag(PointerEvent e)
    {
        GameLoop.Current.Input.GetHits(e.PressPosition, _hits);
        if (FindTarget(_hits) is { } target)
            e.HandOver(target);
    }

    /// <summary>Only objects with this handler are offered a drag; <see cref="OnBeginDrag"/> then hands it over.</summary>
    public void OnDrag(PointerEvent e) { }

    /// <summary>The first of these objects that a drag moves.</summary>
    public static SceneObject? FindTarget(IEnumerable<SceneObject> hits) =>
        hits.Select(static hit => PointerDelivery.FindHandler(hit, PointerEventKind.Drag))
            .FirstOrDefault(static handler => handler != null && !PassesDragsOn(handler));

    private static bool PassesDragsOn(SceneObject handler) =>
        handler.GetComponent<DragThrough>() != null
        || handler.GetComponent<Backdrop>() != null
        || handler.GetComponent<EventPassOn>() is { Enable: true }; // fog and fixed items
}
