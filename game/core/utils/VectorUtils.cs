using System.Numerics;

namespace Hotfix.Common.Utils;

/// <summary>Points on curves; t runs from 0 at the start to 1 at the end.</summary>
public static class VectorUtils
{
    /// <summary>
    /// Returns a point of an arc that is height above the straight line at its middle. Outside 0 to 1 the point only falls.
    /// </summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) =>
        Vector3.Lerp(start, end, Math.Clamp(t, 0, 1)) + Vector3.UnitY * (4 * (height * t - height * t * t));

    public static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t) =>
        Parabola(new Vector3(start, 0), new Vector3(end, 0), height, t).AsVector2();

    public static Vector3 Bezier2(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        float u = 1 - t;
        return p0 * (u * u) + p1 * (2 * t * u) + p2 * (t * t);
    }

    public static Vector3 Bezier3(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        float u = 1 - t;
        return p0 * (u * u * u) + p1 * (3 * t * u * u) + p2 * (3 * t * t * u) + p3 * (t * t * t);
    }

    /// <summary>Returns points at equal steps of t, without the start and including the end.</summary>
    public static Vector3[] Bezier2Path(int pointCount, Vector3 start, Vector3 control, Vector3 end) =>
        [.. Enumerable.Range(1, Math.Max(0, pointCount)).Select(i => Bezier2(start, control, end, i / (float)pointCount))];
}
