/*
 * Measures and draws the live particles, reading the first _count entries of _all without changing
 * them. LifeFraction turns the clock into a fraction of life, from which the curves give width,
 * turn and colour. Draw collects the visible particles as quads, filled in by WriteVertices, in a
 * buffer that goes to the painter whenever it is full.
 */
using System.Numerics;

namespace GameEngine;

public sealed partial class Particles
{
    private const int QuadsPerMesh = 16;
    private static readonly int[] _triangles =
    [
        .. Enumerable.Range(0, QuadsPerMesh).SelectMany(i => new[] { i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3 }),
    ];

    private Sprite? Picture => Material?.Sprite ?? _sprite;

    public override Rect LocalBounds
    {
        get
        {
            if (_count == 0 || Picture is not { } picture)
                return default;
            Vector2 min = new(float.MaxValue),
                max = new(float.MinValue);
            // Half the diagonal of a picture one unit wide, so the box holds a particle at any
            // rotation; a square picture gives about .71.
            float shape = new Vector2(1, picture.Size.Y / picture.Size.X).Length() / 2;
            for (int i = 0; i < _count; i++)
            {
                var place = PositionOf(_all[i]);
                var reach = new Vector2(WidthOf(_all[i]) * shape);
                min = Vector2.Min(min, place - reach);
                max = Vector2.Max(max, place + reach);
            }
            return Rect.FromCorners(min, max);
        }
    }

    internal override Rect AreaUntilChanged()
    {
        Transform.ReportNextMove();
        return ((IPlaying)this).Area;
    }

    /// <summary>
    /// The clamp keeps the curves within their ends. Draw skips a particle at 1, because it may
    /// have expired since the last step.
    /// </summary>
    private float LifeFraction(in Particle particle) => Math.Clamp((float)(Now - particle.Born) / particle.Life, 0, 1);

    private float WidthOf(in Particle particle) => new Curve(_size).At(LifeFraction(particle)) * particle.SizeFactor;

    protected internal override void Draw(Painter painter)
    {
        if (Picture is not { } picture)
            return;
        Span<MeshVertex> corners = stackalloc MeshVertex[QuadsPerMesh * 4];
        int quads = 0;
        for (int i = 0; i < _count; i++)
        {
            if (WidthOf(_all[i]) <= 0 || LifeFraction(_all[i]) >= 1)
                continue;
            WriteVertices(_all[i], picture, corners.Slice(quads++ * 4, 4));
            if (quads < QuadsPerMesh)
                continue;
            // The buffer is filled anew after this call. With 20 visible particles this sends 16,
            // and the call after the loop sends 4 as 16 vertices and 24 indices.
            painter.Mesh(picture.Texture, corners, _triangles);
            quads = 0;
        }
        painter.Mesh(picture.Texture, corners[..(quads * 4)], _triangles.AsSpan(0, quads * 6));
    }

    private void WriteVertices(in Particle particle, Sprite picture, Span<MeshVertex> corners)
    {
        float part = LifeFraction(particle),
            unit = WidthOf(particle) / picture.Size.X;
        var color = Curve.At(_colors, part) * Color;
        // Rotation comes first, about the particle's own centre; after the translation it would
        // swing the particle around the system's origin.
        var place =
            Matrix3x2.CreateRotation(float.DegreesToRadians(new Curve(_turn).At(part) * particle.Spin))
            * Matrix3x2.CreateTranslation(PositionOf(particle));
        var (pad, uv) = (picture.Padding, picture.Uv);
        // Padding moves the edges inwards while the full picture's centre stays the pivot: size
        // 10, width 2 and left padding 1 give (1 - 5) * .2 = -.8.
        Vector2 min = (new Vector2(pad.Left, pad.Bottom) - picture.Size / 2) * unit,
            max = (picture.Size / 2 - new Vector2(pad.Right, pad.Top)) * unit;
        corners[0] = new(Vector2.Transform(min, place), new(uv.Left, uv.Top), color);
        corners[1] = new(Vector2.Transform(new(min.X, max.Y), place), new(uv.Left, uv.Bottom), color);
        corners[2] = new(Vector2.Transform(max, place), new(uv.Right, uv.Bottom), color);
        corners[3] = new(Vector2.Transform(new(max.X, min.Y), place), new(uv.Right, uv.Top), color);
    }
}
