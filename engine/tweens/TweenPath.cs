/*
 * Turns a list of points into a chain of straight pieces and stores the running distance at each
 * point, so that progress maps to length and not to point number. The constructor fills the two
 * parallel lists through Add, with curves cut into short pieces by AddCurve. At only reads them,
 * so a path is fixed once built.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>A path through points, traversed at constant speed.</summary>
internal sealed class TweenPath
{
    private const int PiecesOfACurve = 10;
    private readonly List<Vector3> _points = [];
    private readonly List<float> _distances = [];

    public TweenPath(ReadOnlySpan<Vector3> points, bool curved)
    {
        if (points.IsEmpty)
            throw new ArgumentException("A path needs a point.", nameof(points));
        Add(points[0]);
        // An end point lacks an outer neighbour, so one is mirrored: first points 0 and 10 give
        // -10.
        for (int i = 1; i < points.Length; i++)
            if (curved)
                AddCurve(
                    i > 1 ? points[i - 2] : 2 * points[0] - points[1],
                    points[i - 1],
                    points[i],
                    i + 1 < points.Length ? points[i + 1] : 2 * points[i] - points[i - 1]
                );
            else
                Add(points[i]);
    }

    /// <summary>Extrapolates in a straight line below 0 and above 1.</summary>
    public Vector3 At(float part)
    {
        float distance = part * _distances[^1];
        int next = 1;
        // With distances 0, 10 and 30, a part of .5 is distance 15: next becomes 2 and the lerp
        // factor is 5 / 20 = .25.
        while (next < _points.Count - 1 && _distances[next] < distance)
            next++;
        // A path of one point has no piece to measure, and equal distances would divide by zero
        // below.
        if (next >= _points.Count || _distances[next] == _distances[next - 1])
            return _points[^1];
        return Vector3.Lerp(
            _points[next - 1],
            _points[next],
            (distance - _distances[next - 1]) / (_distances[next] - _distances[next - 1])
        );
    }

    private void Add(Vector3 point)
    {
        // Must run before the point is added, while the last point is still the previous one.
        _distances.Add(_points.Count == 0 ? 0 : _distances[^1] + Vector3.Distance(_points[^1], point));
        _points.Add(point);
    }

    /// <summary>Catmull-Rom: from b to c, leaving and arriving in the direction of their neighbours.</summary>
    private void AddCurve(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        for (int i = 1; i < PiecesOfACurve; i++)
        {
            float t = i / (float)PiecesOfACurve;
            Add(.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
        }
        Add(c);
    }
}
