/*
 * Takes a touch when the local point is at most half the size from the centre on both axes, edges
 * included.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>An axis-aligned box centred on the object.</summary>
public sealed class BoxCollider : Collider
{
    [Field]
    private Vector2 _size = Vector2.One;

    public Vector2 Size
    {
        get => _size;
        set => _size = value;
    }

    public override bool Contains(Vector2 local) => Math.Abs(local.X) <= _size.X / 2 && Math.Abs(local.Y) <= _size.Y / 2;
}
