using System.Numerics;

namespace GameEngine;

/// <summary>
/// What a renderer draws with. Everything is given in the renderer's own units; the painter knows where these lie on the screen,
/// which tint is handed down from above, and what is cut away.
/// </summary>
public sealed partial class Painter
{
    private static readonly int[] _quadIndices = [0, 1, 2, 0, 2, 3];

    private Vector2[] _places = new Vector2[64];

    public DrawList List { get; } = new();

    /// <summary>A white texture for plain areas.</summary>
    public required Texture White { get; init; }

    /// <summary>From the units of the object that draws to the logical screen.</summary>
    public Matrix3x2 ToScreen = Matrix3x2.Identity;
    public Tint Tint = Tint.None;
    public Material Material = Material.Default;

    /// <summary>A plain area.</summary>
    public void Fill(in Rect area, Color color) => Quad(White, area, new(.25f, .25f, .5f, .5f), color);

    /// <summary>The whole picture in the given rectangle, without regard to slices. Its transparent border takes its share.</summary>
    public void Picture(Sprite sprite, in Rect area, Color color) => Quad(sprite.Texture, WithoutPadding(sprite, area), sprite.Uv, color);

    /// <summary>The part of a picture's area that its texture fills.</summary>
    public static Rect WithoutPadding(Sprite sprite, in Rect area)
    {
        var (size, pad) = (sprite.Size, sprite.Padding);
        float x = area.Width / size.X,
            y = area.Height / size.Y;
        return new(area.X + pad.Left * x, area.Y + pad.Bottom * y, (size.X - pad.Horizontal) * x, (size.Y - pad.Vertical) * y);
    }

    public void Quad(Texture texture, in Rect area, in Rect uv, Color color)
    {
        Span<MeshVertex> corners =
        [
            new(area.Min, new(uv.Left, uv.Top), color),
            new(new(area.Left, area.Top), new(uv.Left, uv.Bottom), color),
            new(area.Max, new(uv.Right, uv.Bottom), color),
            new(new(area.Right, area.Bottom), new(uv.Right, uv.Top), color),
        ];
        Mesh(texture, corners, _quadIndices);
    }

    /// <summary>Any triangles with one texture.</summary>
    public void Mesh(Texture texture, ReadOnlySpan<MeshVertex> mesh, ReadOnlySpan<int> triangles)
    {
        if (texture.Id == 0 || Tint.Color.A <= 0 || mesh.IsEmpty)
            return;
        Vector2 min = new(float.MaxValue),
            max = new(float.MinValue);
        if (_places.Length < mesh.Length)
            _places = new Vector2[mesh.Length * 2];
        var places = _places.AsSpan(0, mesh.Length);
        for (int i = 0; i < mesh.Length; i++)
        {
            places[i] = Vector2.Transform(mesh[i].Position, ToScreen);
            min = Vector2.Min(min, places[i]);
            max = Vector2.Max(max, places[i]);
        }
        if (!ClipArea.Overlaps(Rect.FromCorners(min, max)))
            return;
        if (NeedsCut(min, max))
        {
            Cut(texture, mesh, places, triangles);
            return;
        }
        List.Add(
            texture.Id,
            mesh.Length,
            triangles.Length,
            out var vertices,
            out var indices,
            out int first,
            out uint slot,
            _mask,
            _maskFromScreen
        );
        uint look = Look() | slot;
        for (int i = 0; i < mesh.Length; i++)
            vertices[i] = new()
            {
                Position = places[i],
                Uv = mesh[i].Uv,
                Color = Pack(mesh[i].Color * Tint.Color * Material.Color),
                Look = look,
            };
        for (int i = 0; i < triangles.Length; i++)
            indices[i] = first + triangles[i];
    }

    private uint Look()
    {
        static uint Part(float value) => (uint)Math.Clamp(value * 128, 0, 255);
        return Part(Material.Saturation) | Part(Material.Brightness * Tint.Bright) << 8 | Part(Material.Contrast) << 16;
    }

    private static uint Pack(in Color color)
    {
        static uint Part(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + .5f);
        return Part(color.R) | Part(color.G) << 8 | Part(color.B) << 16 | Part(color.A) << 24;
    }
}
