using System.Numerics;

namespace GameEngine;

/// <summary>
/// A shape on the board, in local coordinates, that receives touches. It is sorted like the first renderer on or below its object.
/// </summary>
public abstract class Collider : Component
{
    public abstract bool Contains(Vector2 local);

    protected override void OnEnabled() => GameLoop.Current.Input.Colliders.Add(this);

    protected override void OnDisabled() => GameLoop.Current.Input.Colliders.Remove(this);
}
