/*
 * Maintains the links between parents and children and the sibling order, which for objects
 * without a parent lives in the scene's root list. SetParent cuts the old link, makes the new one,
 * marks the world matrices dirty and, on request, restores the world placement through
 * PlaceInWorld. Adopt only links, without any notification.
 */
using System.Numerics;

namespace GameEngine;

public partial class Transform
{
    /// <summary>The position among the siblings. A value beyond the end means last.</summary>
    public int SiblingIndex
    {
        get =>
            Parent is { } parent ? parent._children.IndexOf(this)
            : Object.Scene is { } scene ? ((List<SceneObject>)scene.Roots).IndexOf(Object)
            : 0;
        set
        {
            if (IsDestroyed)
                return;
            GameLoop.Current.Stage.InvalidateBelow(Parent);
            if (Parent is not { } parent)
            {
                Object.Scene?.MoveRoot(Object, value);
                ChildrenChanged();
                return;
            }
            parent._children.Remove(this);
            // The count is taken after the removal: among three siblings, int.MaxValue is clamped
            // to 2, the last place.
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.ChildrenChanged();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>A null parent moves the object to the root of the active scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        // A null parent is let through even for a root, which may have to move from another scene
        // to the active one.
        if (IsDestroyed || parent == Parent && parent is not null)
            return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"\"{Object.Path}\" cannot be moved below itself.");
        // Read before the link is cut, because these values depend on the old parent's matrix.
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        GameLoop.Current.Stage.InvalidateBelow(Parent);
        if (Parent is null)
            Object.Scene?.Remove(Object);
        // Does nothing for a root, hence the removal above. It must precede Scenes.Active.Add,
        // which throws while the object still has a parent.
        Detach();
        if (parent == null)
            GameLoop.Current.Scenes.Active.Add(Object);
        else
        {
            Parent = parent;
            parent._children.Add(this);
            Scene.SetScene(Object, parent.Object.Scene);
        }
        GameLoop.Current.Stage.InvalidateBelow(Parent);
        GameLoop.Current.TreeVersion++;
        _dirty = false; // or MarkDirty would stop here and skip the descendants
        MarkDirty();
        if (keepWorld)
            PlaceInWorld(position, rotation, scale);
        Object.RefreshActive();
        (Parent ?? this).ChildrenChanged();
    }

    /// <summary>Adds a child without callbacks, for copies that are not awake yet.</summary>
    internal void Adopt(Transform child)
    {
        child.Parent = this;
        _children.Add(child);
    }

    internal void Detach()
    {
        if (Parent is not { } parent)
            return;
        parent._children.Remove(this);
        Parent = null;
        parent.ChildrenChanged();
    }

    /// <summary>Called when a child is added, removed, reordered, activated or deactivated.</summary>
    internal virtual void ChildrenChanged() { }

    private void PlaceInWorld(Vector3 position, float rotation, Vector3 scale)
    {
        var above = Parent?.WorldScale ?? Vector3.One;
        static float Ratio(float own, float parent) => parent == 0 ? own : own / parent;
        // World scales are lengths without a sign, so the sign is taken from the old local scale,
        // with 0 counting as positive. A world scale of 2 below a parent scale of 4 gives 0.5, or
        // -0.5 if the local scale was negative; below a parent scale of 0 it stays 2.
        LocalScale = new(
            Ratio(scale.X, above.X) * MathF.Sign(_localScale.X == 0 ? 1 : _localScale.X),
            Ratio(scale.Y, above.Y) * MathF.Sign(_localScale.Y == 0 ? 1 : _localScale.Y),
            _localScale.Z
        );
        Rotation = rotation;
        Position = position;
    }
}
