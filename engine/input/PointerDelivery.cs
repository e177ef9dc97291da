/*
 * Routes pointer events in two steps: FindHandler climbs from an object to the nearest one with a
 * live component for the event, and Send calls the matching components of one given object without
 * climbing. Both rely on Handles, which maps each kind to its interface, so what FindHandler
 * returns is something that Send can deliver to, as long as its components stay as they are.
 */
namespace GameEngine;

/// <summary>Finds the handler of a pointer event and calls it. Components that forward events use it too.</summary>
public static class PointerDelivery
{
    /// <summary>Returns the nearest object, this one or an ancestor, that handles this kind of event.</summary>
    public static SceneObject? FindHandler(SceneObject? from, PointerEventKind kind)
    {
        if (from == null)
            return null;
        for (var at = from.Transform; at is not null; at = at.Parent)
        {
            var components = at.Object.Components;
            bool isStopped = false;
            for (int i = 0; i < components.Count; i++)
            {
                if (!components[i].IsLive)
                    continue;
                // A handler wins over a Stopper on the same object, even if the Stopper comes
                // first in the list: the stop takes effect only after all components were checked,
                // and then ends the climb to the parent.
                if (Handles(components[i], kind))
                    return at.Object;
                isStopped |= components[i] is Stopper stopper && stopper.Stops(kind);
            }
            if (isStopped)
                return null;
        }
        return null;
    }

    /// <summary>Calls every component of the object that handles this kind of event. Returns false when there is none.</summary>
    public static bool Send(SceneObject? target, PointerEventKind kind, PointerEvent e)
    {
        if (target == null)
            return false;
        bool isHandled = false;
        // The components and their count are read afresh on each pass, because a handler may
        // change them.
        for (int i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is { IsLive: true } component && Handles(component, kind))
            {
                // Set before the call, so the result tells that a handler was found, not that it
                // succeeded.
                isHandled = true;
                // The values travel in a tuple so that the static lambda captures nothing and
                // needs no closure for each call.
                Guard.Run((component, kind, e), static call => Call(call.component, call.kind, call.e));
            }
        return isHandled;
    }

    /// <summary>
    /// Keep this in step with Call: a kind added only here would be reported as handled while
    /// nothing is called.
    /// </summary>
    private static bool Handles(Component component, PointerEventKind kind) =>
        kind switch
        {
            PointerEventKind.Down => component is IPointerDown,
            PointerEventKind.Up => component is IPointerUp,
            PointerEventKind.Click => component is IPointerClick,
            PointerEventKind.PossibleDrag => component is IPossibleDrag,
            PointerEventKind.BeginDrag => component is IBeginDrag,
            PointerEventKind.Drag => component is IDrag,
            PointerEventKind.EndDrag => component is IEndDrag,
            PointerEventKind.Wheel => component is IWheel,
            _ => false,
        };

    /// <summary>
    /// The casts are unchecked, so Handles must have accepted the same component and kind first;
    /// otherwise they throw.
    /// </summary>
    private static void Call(Component component, PointerEventKind kind, PointerEvent e)
    {
        switch (kind)
        {
            case PointerEventKind.Down:
                ((IPointerDown)component).OnPointerDown(e);
                break;
            case PointerEventKind.Up:
                ((IPointerUp)component).OnPointerUp(e);
                break;
            case PointerEventKind.Click:
                ((IPointerClick)component).OnPointerClick(e);
                break;
            case PointerEventKind.PossibleDrag:
                ((IPossibleDrag)component).OnPossibleDrag(e);
                break;
            case PointerEventKind.BeginDrag:
                ((IBeginDrag)component).OnBeginDrag(e);
                break;
            case PointerEventKind.Drag:
                ((IDrag)component).OnDrag(e);
                break;
            case PointerEventKind.EndDrag:
                ((IEndDrag)component).OnEndDrag(e);
                break;
            case PointerEventKind.Wheel:
                ((IWheel)component).OnWheel(e);
                break;
        }
    }
}
