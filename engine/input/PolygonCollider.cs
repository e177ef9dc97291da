using System.Numerics;

namespace GameEngine;

/// <summary>A closed polygon through the given points.</summary>
public sealed class PolygonCollider : Collider
{
    [Field]
    private Vector2[] _points = [];

    public Vector2[] Points
    {
        get => _points;
        set => _points = value;
    }

    public override bool Contains(Vector2 local)
    {
        bool isInside = false;
        for (int i = 0, j = _points.Length - 1; i < _points.Length; j = i++)
        {
            // Even-odd rule: each edge that a ray to the right crosses toggles the result.
            Vector2 a = _points[i],
                b = _points[j];
            if (a.Y > local.Y != b.Y > local.Y && local.X < (b.X - a.X) * (local.Y - a.Y) / (b.Y - a.Y) + a.X)
                isInside = !isInside;
        }
        return isInside;
    }
}
