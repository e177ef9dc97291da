using System.Numerics;

namespace GameEngine;

/// <summary>Batches consecutive glyphs of one page into one mesh.</summary>
internal ref struct GlyphQuads(Painter painter, Span<MeshVertex> corners)
{
    public const int Most = 16;

    private static readonly int[] _triangles =
    [
        .. Enumerable.Range(0, Most).SelectMany(quad => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => quad * 4 + corner)),
    ];

    private readonly Span<MeshVertex> _corners = corners;
    private GlyphPage? _page;
    private int _count;

    public void Add(in GlyphImage image, Vector2 topLeft, float unit, in Color color)
    {
        if (image.Page is null)
            return;
        if (image.Page != _page || _count == Most)
            Flush();
        _page = image.Page;
        float left = topLeft.X,
            top = topLeft.Y,
            right = left + image.Width * unit,
            bottom = top - image.Height * unit;
        var corners = _corners.Slice(_count++ * 4, 4);
        corners[0] = new(new(left, top), new(image.Uv.Left, image.Uv.Bottom), color);
        corners[1] = new(new(right, top), new(image.Uv.Right, image.Uv.Bottom), color);
        corners[2] = new(new(right, bottom), new(image.Uv.Right, image.Uv.Top), color);
        corners[3] = new(new(left, bottom), new(image.Uv.Left, image.Uv.Top), color);
    }

    public void Flush()
    {
        if (_count > 0)
            painter.Mesh(_page!.Texture, _corners[..(_count * 4)], _triangles.AsSpan(0, _count * 6));
        _count = 0;
    }
}
