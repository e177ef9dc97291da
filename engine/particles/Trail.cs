/*
 * Records where an object has been and draws a ribbon through those places. Step drops old points
 * and adds the current place if the object has moved. Draw walks from the head back to the oldest
 * point and has WriteVertices turn each place into a rib across the ribbon. Points are kept in
 * world space, so they stay behind as the object moves, and are converted to local space for the
 * bounds and the vertices.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>A ribbon with soft edges behind a moving object. Its width and colour are interpolated from head to tail.</summary>
public sealed class Trail : Renderer, IPlaying
{
    /// <summary>The vertices across the ribbon: transparent, coloured, transparent.</summary>
    private const int Across = 3;
    private const int RibsPerMesh = 21;
    private const int MaxPoints = 512;
    /// <summary>
    /// Two strips join each rib to the next, with two triangles to a strip; the first strip is 0,
    /// 1, 4 and 0, 4, 3.
    /// </summary>
    private static readonly int[] _triangles =
    [
        .. Enumerable
            .Range(0, RibsPerMesh - 1)
            .SelectMany(rib => new[] { rib * Across, rib * Across + 1 })
            .SelectMany(i => new[] { i, i + 1, i + Across + 1, i, i + Across + 1, i + Across }),
    ];

    [Field("time")]
    private float _lifetime = 1;

    [Field]
    private float[] _width = [.2f];

    [Field("color")]
    private Color[] _colors = [Color.White];

    /// <summary>The recorded world positions, oldest first.</summary>
    private readonly List<(Vector2 Place, double Time)> _points = [];

    /// <summary>The seconds that a point of the trail lasts. With 0 there is no trail; with infinity it never fades.</summary>
    public float Lifetime
    {
        get => _lifetime;
        set => _lifetime = value;
    }

    /// <summary>Tints the ribbon.</summary>
    public override Color Color { get; set; } = Color.White;

    public void Clear() => _points.Clear();

    protected override void OnEnabled()
    {
        Clear();
        GameLoop.Current.Clips.Add(this);
    }

    protected override void OnDisabled() => GameLoop.Current.Clips.Remove(this);

    private Vector2 Head => Transform.World.Translation;

    void IPlaying.Step()
    {
        double now = GameLoop.Current.Clock.Time;
        int gone = 0;
        // Points are in order of time, so the search ends at the first one that lasts. The second
        // test leaves at most 511, which makes room for the point added below.
        while (gone < _points.Count && (_points[gone].Time + _lifetime <= now || _points.Count - gone >= MaxPoints))
            gone++;
        _points.RemoveRange(0, gone);
        if (_lifetime > 0 && (_points.Count == 0 || _points[^1].Place != Head))
            _points.Add((Head, now));
    }

    public override Rect LocalBounds
    {
        get
        {
            // Zero is the object's own position, so the box includes the head even when there are
            // no points.
            Vector2 min = Vector2.Zero,
                max = Vector2.Zero;
            foreach (var (place, _) in _points)
            {
                var own = Transform.ToLocal(new(place, 0));
                min = Vector2.Min(min, new(own.X, own.Y));
                max = Vector2.Max(max, new(own.X, own.Y));
            }
            var reach = new Vector2(_width.Max() / 2);
            return Rect.FromCorners(min - reach, max + reach);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (_lifetime <= 0 || !Matrix3x2.Invert(Transform.World, out var toOwn))
            return;
        float length = 0,
            passed = 0;
        for (int i = _points.Count; i > 0; i--)
            length += Vector2.Distance(PlaceAt(i), PlaceAt(i - 1));
        // Without length there is no ribbon to draw, and the fraction below would divide by zero.
        if (length <= 0)
            return;
        Span<MeshVertex> ribs = stackalloc MeshVertex[RibsPerMesh * Across];
        int count = 0;
        for (int i = _points.Count; i >= 0; i--)
        {
            // Runs from the older neighbour to the newer one, so a rib at a corner lies between
            // both directions; at either end the point itself replaces the missing neighbour.
            var along = PlaceAt(Math.Min(i + 1, _points.Count)) - PlaceAt(Math.Max(i - 1, 0));
            // Added before the skip below, so that the distance stays complete. With the head at 4
            // and points at 3 and 0, the fractions are 0, .25 and 1.
            if (i < _points.Count)
                passed += Vector2.Distance(PlaceAt(i), PlaceAt(i + 1));
            // This happens when both neighbours are at the same place; Normalize would turn a zero
            // direction into NaN.
            if (along == Vector2.Zero)
                continue;
            WriteVertices(
                passed / length,
                Vector2.Transform(PlaceAt(i), toOwn),
                Vector2.TransformNormal(along, toOwn),
                ribs.Slice(count++ * Across, Across)
            );
            if (count < RibsPerMesh)
                continue;
            painter.Mesh(painter.White, ribs, _triangles);
            // The last rib also begins the next mesh; otherwise a gap would open between the two.
            ribs[^Across..].CopyTo(ribs);
            count = 1;
        }
        if (count > 1)
            painter.Mesh(painter.White, ribs[..(count * Across)], _triangles.AsSpan(0, (count - 1) * (Across - 1) * 6));
    }

    /// <summary>A recorded point, or the current position for the index after the last.</summary>
    private Vector2 PlaceAt(int index) => index == _points.Count ? Head : _points[index].Place;

    private void WriteVertices(float part, Vector2 place, Vector2 along, Span<MeshVertex> rib)
    {
        var aside = Vector2.Normalize(new(-along.Y, along.X)) * new Curve(_width).At(part) / 2;
        var color = Curve.At(_colors, part) * Color;
        var middle = new Vector2(.5f);
        rib[0] = new(place + aside, middle, color.WithAlpha(0));
        rib[1] = new(place, middle, color);
        rib[2] = new(place - aside, middle, color.WithAlpha(0));
    }
}
