using System.Numerics;

namespace GameEngine;

/// <summary>
/// A shape on the board, in the units of its object, that takes touches. It lies as far in front as the first picture on or below its object.
/// </summary>
public abstract class Collider : Component
{
    public abstract bool Contains(Vector2 local);

    protected override void OnEnabled() => GameLoop.Current.Input.Colliders.Add(this);

    protected override void OnDisabled() => GameLoop.Current.Input.Colliders.Remove(this);
}
