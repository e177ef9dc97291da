/*
 * Answers a touch query by walking the canvas trees against their drawing order and then testing
 * the board's colliders. Find fills the caller's list with every object hit, front first, while
 * Top sets a flag that ends the canvas walk at its first hit. FindOnBoard adds its colliders
 * behind whatever the canvases gave. The camera of the canvas or board turns the screen point into
 * a world point, and each candidate turns that into its own local coordinates.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>
/// Finds the objects at a screen point, front to back: on the canvases over the board, on the board's canvases, then the colliders.
/// </summary>
internal sealed class HitTest(HashSet<Collider> colliders)
{
    private static readonly Rect _screen = new(0, 0, ScreenSize.Width, ScreenSize.Height);
    private readonly List<DrawOrder> _canvases = [];
    private readonly List<SceneObject> _first = [];
    private bool _firstOnly;

    /// <summary>The topmost object; null in the black borders around the screen.</summary>
    public SceneObject? Top(Vector2 point, bool interfaceOnly = false)
    {
        _firstOnly = true;
        Find(point, _first, interfaceOnly);
        _firstOnly = false;
        return _first.Count > 0 ? _first[0] : null;
    }

    public void Find(Vector2 point, List<SceneObject> hits, bool interfaceOnly = false)
    {
        hits.Clear();
        // In a full search FindOnCanvases returns false even after hits, so the board is searched
        // as well; for Top the board counts only if no canvas took the point.
        if (_screen.Contains(point) && !FindOnCanvases(point, hits) && !interfaceOnly)
            FindOnBoard(point, hits);
    }

    /// <summary>Returns true when the search can stop.</summary>
    private bool FindOnCanvases(Vector2 point, List<SceneObject> hits)
    {
        var stage = GameLoop.Current.Stage;
        var screens = stage.Screens;
        for (int i = screens.Count - 1; i >= 0; i--)
            if (
                screens[i].IsLive
                && screens[i].OwnCamera is { } camera
                && FindBelow(screens[i].Transform, camera.ScreenToWorld(point), hits)
            )
                return true;
        if (stage.WorldCamera is not { } worldCamera)
            return false;
        var world = worldCamera.ScreenToWorld(point);
        stage.GetWorldCanvases(_canvases);
        for (int i = _canvases.Count - 1; i >= 0; i--)
            if (FindBelow(_canvases[i].Part.Transform, world, hits))
                return true;
        return false;
    }

    /// <summary>Searches in reverse drawing order: last child first, the parent last.</summary>
    private bool FindBelow(Transform at, Vector3 world, List<SceneObject> hits)
    {
        // Failing here drops the whole subtree. With a Reach of 0 the area is not consulted and
        // the walk goes on.
        if (at.Reach > 0 && !at.ReachedArea.Contains(new(world.X, world.Y)) || !at.Object.ActiveInHierarchy)
            return false;
        // A mask cuts off only the children; the object itself is still tested below, even at a
        // point outside its mask.
        if (at.ChildCount > 0 && !IsCutAway(at, world))
            for (int i = at.ChildCount - 1; i >= 0; i--)
                if (FindBelow(at.GetChild(i), world, hits))
                    return true;
        if (!TakesTouch(at, world))
            return false;
        hits.Add(at.Object);
        // A full search goes on to the ancestors: a label on a button gives the label, then the
        // button, if both take touches.
        return _firstOnly;
    }

    private static bool IsCutAway(Transform at, Vector3 world)
    {
        foreach (var component in at.Object.ComponentSpan[1..])
            if (component is Mask { IsLive: true } mask && !(TryGetLocal(at, world, out var local) && mask.Contains(local)))
                return true;
        return false;
    }

    private static bool TakesTouch(Transform at, Vector3 world)
    {
        bool hasPicture = false,
            hasArea = false;
        foreach (var component in at.Object.ComponentSpan[1..])
        {
            if (!component.IsLive)
                continue;
            if (component is Graphic graphic)
            {
                hasPicture = true;
                if (graphic.TakesTouches && IsInside(at, world, out var local) && graphic.IsHit(local))
                    return true;
            }
            hasArea |= component is ITouchArea { TakesTouches: true };
        }
        // A live graphic rules out the whole rectangle even if it refuses touches itself, so a
        // touch area beside it cannot widen the graphic's own shape.
        return hasArea && !hasPicture && IsInside(at, world, out _);
    }

    private static bool IsInside(Transform at, Vector3 world, out Vector2 local) =>
        TryGetLocal(at, world, out local) && at is RectTransform rect && rect.Rect.Contains(local);

    /// <summary>Returns false for an object with a scale of 0, such as a popup at the start of its animation.</summary>
    private static bool TryGetLocal(Transform at, Vector3 world, out Vector2 local)
    {
        // For a determinant of 0 Invert fails and yields a matrix of NaN, so callers must check
        // the result before they use the point.
        bool hasSize = Matrix3x2.Invert(at.World, out var inverse);
        local = Vector2.Transform(new(world.X, world.Y), inverse);
        return hasSize;
    }

    private void FindOnBoard(Vector2 point, List<SceneObject> hits)
    {
        if (GameLoop.Current.Stage.WorldCamera is not { } camera)
            return;
        var world = camera.ScreenToWorld(point);
        int front = hits.Count;
        foreach (var collider in colliders)
        {
            var place = collider.Transform;
            if (place.Reach > 0 && !place.ReachedArea.Contains(new(world.X, world.Y)))
                continue;
            if (!TryGetLocal(place, world, out var local) || !collider.Contains(local))
                continue;
            // Insertion sort that stays behind the canvas hits: after 2 of those, front is 2 and a
            // collider lands at index 2 or later.
            int at = hits.Count;
            while (at > front && IsInFront(collider.Object, hits[at - 1]))
                at--;
            hits.Insert(at, collider.Object);
        }
    }

    /// <summary>
    /// An object without an active renderer is never in front, so it ends up behind those that have
    /// one.
    /// </summary>
    private static bool IsInFront(SceneObject a, SceneObject b)
    {
        var first = a.GetComponentInChildren<Renderer>(includeInactive: false);
        var second = b.GetComponentInChildren<Renderer>(includeInactive: false);
        return first is not null && (second is null || Stage.Compare(first, second) > 0);
    }
}
