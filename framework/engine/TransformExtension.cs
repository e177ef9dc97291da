/*
 * Applies one action to the components of a type in a whole subtree. Nearly all methods are thin
 * wrappers that pass a small delegate to TravelSelfAndChildren, which collects the components into
 * a pooled list and visits them. The renderer methods go through Switch so that UI graphics keep
 * their state, and CalculateBounds uses the same traversal to merge rectangles. Only
 * GetAllChildrenCount walks the children itself.
 */
using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.Core.ObjectPools.Builtin;

namespace Ostrel.Core.Extensions;

/// <summary>Bulk operations on all components of one kind on an object and its descendants, inactive ones included.</summary>
public static class TransformExtension
{
    public static void TravelSelfAndChildren<T>(this Transform transform, Action<T> traveller)
        where T : class
    {
        // Borrowing a list avoids an allocation per call. A traveller may start another traversal,
        // since the nested call gets a list of its own.
        var found = ListPool<T>.Shared.Get();
        transform.Object.GetComponentsInChildren(found);
        // The list is complete before the first visit, so the loop does not depend on the
        // hierarchy staying unchanged while the traveller runs.
        foreach (var component in found)
            traveller(component);
        // Returning the list also clears it, so the idle list keeps no components alive. It must
        // not be used after this.
        ListPool<T>.Shared.Return(found);
    }

    /// <summary>
    /// Changes only the flag of the components; whether their objects are active is left alone.
    /// </summary>
    public static void EnableComponents<T>(this Transform transform)
        where T : Component => transform.TravelSelfAndChildren<T>(static c => c.Enabled = true);

    public static void DisableComponents<T>(this Transform transform)
        where T : Component => transform.TravelSelfAndChildren<T>(static c => c.Enabled = false);

    public static void EnableAllRenderer(this Transform transform) =>
        transform.TravelSelfAndChildren<Renderer>(static r => Switch(r, true));

    public static void DisableAllRenderer(this Transform transform) =>
        transform.TravelSelfAndChildren<Renderer>(static r => Switch(r, false));

    /// <summary>Skips renderers whose type is exactly <paramref name="exceptType"/>.</summary>
    public static void EnableAllRenderer(this Transform transform, Type exceptType) =>
        transform.TravelSelfAndChildren<Renderer>(renderer =>
        {
            // An exact comparison, so a renderer of a class derived from the excluded type is
            // still enabled.
            if (renderer.GetType() != exceptType)
                Switch(renderer, true);
        });

    public static void EnableAllGraphic(this Transform transform) => transform.EnableComponents<Graphic>();

    public static void DisableAllGraphic(this Transform transform) => transform.DisableComponents<Graphic>();

    public static void StartAllParticleSystems(this Transform transform) =>
        transform.TravelSelfAndChildren<Particles>(static p => p.Play());

    public static void StopAllParticleSystems(this Transform transform) =>
        transform.TravelSelfAndChildren<Particles>(static p => p.Stop(clear: true));

    public static void ClearAllParticleSystems(this Transform transform) =>
        transform.TravelSelfAndChildren<Particles>(static p => p.Clear());

    public static void EnableAllAnimations(this Transform transform) => transform.EnableComponents<Animation>();

    public static void DisableAllAnimations(this Transform transform) => transform.DisableComponents<Animation>();

    /// <summary>
    /// Leaves Enabled as it is, unlike StopAllAnimators, which switches the components off.
    /// </summary>
    public static void StopAllAnimations(this Transform transform) => transform.TravelSelfAndChildren<Animation>(static a => a.Stop());

    public static void EnableAllAnimators(this Transform transform) => transform.EnableComponents<Animator>();

    public static void DisableAllAnimators(this Transform transform) => transform.DisableComponents<Animator>();

    /// <summary>
    /// Does the same as DisableAllAnimators, so the animators stay off until they are enabled
    /// again, for example by EnableAllAnimators.
    /// </summary>
    public static void StopAllAnimators(this Transform transform) => transform.DisableComponents<Animator>();

    public static void EnableAllTrailRenderers(this Transform transform) => transform.EnableComponents<Trail>();

    public static void DisableAllTrailRenderers(this Transform transform) => transform.DisableComponents<Trail>();

    public static void ClearAllTrailRenderers(this Transform transform) => transform.TravelSelfAndChildren<Trail>(static t => t.Clear());

    /// <summary>
    /// Goes through TrailRendererEx, which sets the lifetime to 0 and restores it one frame later
    /// in a routine, whereas ClearAllTrailRenderers calls the trail directly.
    /// </summary>
    public static void ClearAllTrailRendererEx(this Transform transform) =>
        transform.TravelSelfAndChildren<TrailRendererEx>(static t => t.Clear());

    public static void EnableAndClearAllTrailRenderers(this Transform transform)
    {
        // Each of the two calls walks the whole subtree on its own.
        transform.EnableAllTrailRenderers();
        transform.ClearAllTrailRenderers();
    }

    public static void DisableAndClearAllTrailRenderers(this Transform transform)
    {
        transform.DisableAllTrailRenderers();
        transform.ClearAllTrailRenderers();
    }

    /// <summary>The world-space bounding box of all renderers on the object and its descendants; empty when there are none.</summary>
    public static Rect CalculateBounds(this Transform transform)
    {
        // Starts as null rather than as an empty rectangle, which would pull the origin into the
        // result. A single renderer from (5, 5) to (7, 6) thus yields just its own bounds.
        Rect? bounds = null;
        transform.TravelSelfAndChildren<Renderer>(renderer =>
        {
            var own = renderer.WorldBounds;
            // Takes the smaller minimum and the larger maximum on each axis: (1, 1) to (3, 2)
            // merged with (2, 0) to (5, 1) gives (1, 0) to (5, 2). UI graphics count too, as
            // Switch is not involved here.
            bounds = bounds is { } all
                ? Rect.FromCorners(System.Numerics.Vector2.Min(all.Min, own.Min), System.Numerics.Vector2.Max(all.Max, own.Max))
                : own;
        });
        return bounds ?? default;
    }

    /// <summary>The names from the root down to this object, as in "Home/Board/Goods".</summary>
    public static string GetHierarchyPath(this Transform transform) => transform.Object.Path;

    /// <summary>Counts all descendants.</summary>
    public static int GetAllChildrenCount(this Transform transform)
    {
        // Starts with the direct children and adds the count of each child's own subtree. Two
        // children, one of which has three of its own, give 2 + 3 + 0 = 5; the object itself is
        // not counted.
        int count = transform.ChildCount;
        for (int i = 0; i < transform.ChildCount; i++)
            count += transform.GetChild(i).GetAllChildrenCount();
        return count;
    }

    /// <summary>Skips UI graphics, which <see cref="EnableAllGraphic"/> and <see cref="DisableAllGraphic"/> handle.</summary>
    private static void Switch(Renderer renderer, bool on)
    {
        // A graphic is also a renderer, so the traversal finds it and it has to be filtered out
        // here.
        if (renderer is not Graphic)
            renderer.Enabled = on;
    }
}
