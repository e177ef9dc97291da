/*
 * Clips by keeping a list of screen-space edges, up to four per pushed rectangle, and cutting
 * triangles against them on the CPU. PushClip and PushMask save the outer state on a stack and
 * PopClip restores it, so the calls must pair up. Mesh asks NeedsCut whether a mesh can skip the
 * work; otherwise Cut sends each triangle through CutPolygon and ClipToHalfPlane to Emit. These
 * steps share the buffers _from and _to, and the current polygon is in _from after each clip.
 */
using System.Numerics;

namespace GameEngine;

public sealed partial class Painter
{
    /// <summary>A clipping edge. Distances are positive inside, and pixels fade in over the first <c>Soft</c> units.</summary>
    private readonly record struct Edge(Vector2 Normal, float Offset, float Soft)
    {
        public float Distance(Vector2 point) => Vector2.Dot(point, Normal) - Offset;
    }

    /// <summary>
    /// Owner is the depth of the clip stack just after the push that added the edge, which lets
    /// PopClip remove exactly that push's edges from the end.
    /// </summary>
    private readonly List<(Edge Edge, int Owner)> _edges = [];
    private readonly Stack<(Rect Area, int Mask, Matrix3x2 MaskFromScreen)> _clips = new();
    private Corner[] _from = new Corner[16],
        _to = new Corner[16];
    private int _mask;
    private Matrix3x2 _maskFromScreen;

    private readonly record struct Corner(Vector2 Place, Vector2 Uv, Color Color)
    {
        public static Corner Between(in Corner a, in Corner b, float t) =>
            new(Vector2.Lerp(a.Place, b.Place, t), Vector2.Lerp(a.Uv, b.Uv, t), Color.Lerp(a.Color, b.Color, t));
    }

    /// <summary>The screen-space bounding box of the current clip, for culling.</summary>
    public Rect ClipArea { get; private set; } = new(0, 0, ScreenSize.Width, ScreenSize.Height);

    /// <summary>Clips to this rectangle, in the current object's coordinates, until the matching <see cref="PopClip"/>.</summary>
    public void PushClip(in Rect area, Vector2 soft = default)
    {
        _clips.Push((ClipArea, _mask, _maskFromScreen));
        Span<Vector2> corners = [area.Min, new(area.Left, area.Top), area.Max, new(area.Right, area.Bottom)];
        foreach (ref var corner in corners)
            corner = Vector2.Transform(corner, ToScreen);
        var center = (corners[0] + corners[2]) / 2;
        // Softness comes in local units, so the length of the transformed x axis converts it to
        // screen units.
        float unit = new Vector2(ToScreen.M11, ToScreen.M12).Length();
        for (int i = 0; i < 4; i++)
        {
            var along = corners[(i + 1) % 4] - corners[i];
            // A side of zero length has no direction, and normalizing it would give NaN.
            if (along == Vector2.Zero)
                continue;
            var normal = Vector2.Normalize(new(along.Y, -along.X));
            // The perpendicular may point outward, for instance when the transform mirrors; the
            // centre shows which way is inside.
            if (Vector2.Dot(center - corners[i], normal) < 0)
                normal = -normal;
            // Sides 0 and 2 are left and right and take soft.X; sides 1 and 3 are top and bottom
            // and take soft.Y.
            _edges.Add((new(normal, Vector2.Dot(corners[i], normal), (i % 2 == 0 ? soft.X : soft.Y) * unit), _clips.Count));
        }
        ClipArea = ClipArea.Intersect(area.Around(ToScreen));
    }

    /// <summary>Masks by the sprite's alpha until the matching <see cref="PopClip"/>.</summary>
    public void PushMask(Sprite sprite, in Rect area)
    {
        var (size, pad, uv) = (sprite.Size, sprite.Padding, sprite.Uv);
        float x = area.Width / size.X,
            y = area.Height / size.Y;
        var inner = new Rect(
            area.X + pad.Left * x,
            area.Y + pad.Bottom * y,
            area.Width - pad.Horizontal * x,
            area.Height - pad.Vertical * y
        );
        // Must come before _mask is assigned, because it saves the outer mask for PopClip.
        PushClip(inner);
        // With nested masks, only the inner one's shape is used; the outer one clips by its rectangle.
        var uvToArea =
            Matrix3x2.CreateTranslation(-uv.X, -uv.Y)
            * Matrix3x2.CreateScale(inner.Width / uv.Width, -inner.Height / uv.Height)
            * Matrix3x2.CreateTranslation(inner.Left, inner.Top);
        // Inverting uv-to-screen gives screen-to-uv. The height is negated above because v grows
        // downwards from the top. If the matrix has no inverse, only the rectangle clips.
        _mask = Matrix3x2.Invert(uvToArea * ToScreen, out _maskFromScreen) ? sprite.Texture.Id : 0;
    }

    public void PopClip()
    {
        int owner = _clips.Count;
        (ClipArea, _mask, _maskFromScreen) = _clips.Pop();
        while (_edges.Count > 0 && _edges[^1].Owner == owner)
            _edges.RemoveAt(_edges.Count - 1);
    }

    private bool NeedsCut(Vector2 min, Vector2 max)
    {
        foreach (var (edge, _) in _edges)
        {
            // The corner of the box that lies furthest towards the outside of this edge; if it is
            // deep enough inside, so is the whole mesh. The .01 lets a mesh that just touches the
            // edge pass uncut despite rounding.
            var nearest = new Vector2(edge.Normal.X > 0 ? min.X : max.X, edge.Normal.Y > 0 ? min.Y : max.Y);
            if (edge.Distance(nearest) < edge.Soft - .01f)
                return true;
        }
        return false;
    }

    private void Cut(Texture texture, ReadOnlySpan<MeshVertex> mesh, ReadOnlySpan<Vector2> places, ReadOnlySpan<int> triangles)
    {
        for (int t = 0; t < triangles.Length; t += 3)
        {
            for (int i = 0; i < 3; i++)
                _from[i] = new(places[triangles[t + i]], mesh[triangles[t + i]].Uv, mesh[triangles[t + i]].Color);
            CutPolygon(texture, 3, 0);
        }
    }

    /// <summary>
    /// Clips the polygon in <see cref="_from"/> by each edge in turn. A soft edge splits it into a fading and a solid part.
    /// </summary>
    private void CutPolygon(Texture texture, int count, int edgeIndex)
    {
        for (; edgeIndex < _edges.Count; edgeIndex++)
        {
            var edge = _edges[edgeIndex].Edge;
            count = ClipToHalfPlane(count, edge, 0, 1);
            if (count < 3)
                return;
            if (edge.Soft <= 0)
                continue;
            // A copy is needed because clipping and the recursion overwrite the buffers. The solid
            // part meets the remaining edges in the recursion, the fading part in this loop.
            var whole = _from.AsSpan(0, count).ToArray();
            int solid = ClipToHalfPlane(count, edge, edge.Soft, 1);
            if (solid >= 3)
                CutPolygon(texture, solid, edgeIndex + 1);
            whole.CopyTo(_from, 0);
            count = ClipToHalfPlane(whole.Length, edge, edge.Soft, -1);
            if (count < 3)
                return;
            // With Soft 10, a point 4 inside keeps 0.4 of its alpha and one at 10 keeps it all, so
            // the fading part joins the solid one without a step.
            for (int i = 0; i < count; i++)
                _from[i] = _from[i] with
                {
                    Color = _from[i].Color.WithAlpha(_from[i].Color.A * Math.Clamp(edge.Distance(_from[i].Place) / edge.Soft, 0, 1)),
                };
        }
        Emit(texture, count);
    }

    /// <summary>Keeps what lies on one side of a line parallel to the edge.</summary>
    private int ClipToHalfPlane(int count, in Edge edge, float depth, int side)
    {
        int kept = 0;
        if (_to.Length < count * 2)
            Array.Resize(ref _to, count * 2);
        for (int i = 0; i < count; i++)
        {
            ref readonly var a = ref _from[i];
            ref readonly var b = ref _from[(i + 1) % count];
            float da = (edge.Distance(a.Place) - depth) * side,
                db = (edge.Distance(b.Place) - depth) * side;
            if (da >= 0)
                _to[kept++] = a;
            // The side changes between a and b, so da - db is not zero. With da 3 and db -1, the
            // new corner lies 3 / 4 of the way to b.
            if (da >= 0 != db >= 0)
                _to[kept++] = Corner.Between(a, b, da / (da - db));
        }
        (_from, _to) = (_to, _from);
        return kept;
    }

    private void Emit(Texture texture, int count)
    {
        List.Add(
            texture.Id,
            count,
            (count - 2) * 3,
            out var vertices,
            out var indices,
            out int first,
            out uint slot,
            _mask,
            _maskFromScreen
        );
        var (look, tint) = (Look() | slot, Tint.Color.Vector * Material.Color.Vector);
        for (int i = 0; i < count; i++)
            vertices[i] = new()
            {
                Position = _from[i].Place,
                Uv = _from[i].Uv,
                Color = Pack(_from[i].Color.Vector * tint),
                Look = look,
            };
        // A fan around the first corner, which works because a clipped triangle stays convex: five
        // corners give three triangles, or nine indices.
        for (int i = 2; i < count; i++)
            (indices[i * 3 - 6], indices[i * 3 - 5], indices[i * 3 - 4]) = (first, first + i - 1, first + i);
    }
}
