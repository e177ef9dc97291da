using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace GameEngine;

/// <summary>
/// The drawing interface of renderers. They pass local coordinates; the painter applies the current transform, tint and clip.
/// </summary>
public sealed partial class Painter
{
    private static readonly int[] _quadIndices = [0, 1, 2, 0, 2, 3];

    private Vector2[] _places = new Vector2[64];

    public DrawList List { get; } = new();

    /// <summary>A white texture for plain areas.</summary>
    public required Texture White { get; init; }

    /// <summary>The matrix from the current object's coordinates to the logical screen.</summary>
    public Matrix3x2 ToScreen = Matrix3x2.Identity;
    public Tint Tint = Tint.None;
    public Material Material = Material.Default;

    /// <summary>
    /// Fills a rectangle. An opaque one that covers the screen, like the loading screen's, discards everything drawn before it.
    /// </summary>
    public void Fill(in Rect area, Color color)
    {
        if (color.A * Tint.Color.A * Material.Color.A >= 1 && CoversScreen(area))
            List.Clear();
        Quad(White, area, new(.25f, .25f, .5f, .5f), color);
    }

    /// <summary>Stretches the whole sprite, including its transparent border, over the rectangle. Slices are ignored.</summary>
    public void Picture(Sprite sprite, in Rect area, Color color) => Quad(sprite.Texture, WithoutPadding(sprite, area), sprite.Uv, color);

    /// <summary>The part of a sprite's rectangle that remains without its transparent border.</summary>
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
            min = Vector2.MinNative(min, places[i]);
            max = Vector2.MaxNative(max, places[i]);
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
        var (look, tint) = (Look() | slot, Tint.Color.Vector * Material.Color.Vector);
        for (int i = 0; i < mesh.Length; i++)
            vertices[i] = new()
            {
                Position = places[i],
                Uv = mesh[i].Uv,
                Color = Pack(mesh[i].Color.Vector * tint),
                Look = look,
            };
        for (int i = 0; i < triangles.Length; i++)
            indices[i] = first + triangles[i];
    }

    private bool CoversScreen(in Rect area) =>
        _clips.Count == 0
        && ToScreen is { M12: 0, M21: 0 }
        && area.Around(ToScreen) is { Left: < .1f, Bottom: < .1f, Right: > ScreenSize.Width - .1f, Top: > ScreenSize.Height - .1f };

    private uint Look() => ToBytes(new Vector4(Material.Saturation, Material.Brightness * Tint.Bright, Material.Contrast, 0) * 128);

    private static uint Pack(Vector4 color) => ToBytes(color * 255 + new Vector4(.5f));

    /// <summary>
    /// Clamps four values to 0 to 255 and packs them, the first into the lowest byte. Vectorised because it runs for every vertex.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint ToBytes(Vector4 values)
    {
        var whole = Vector128.ConvertToInt32Native(Vector4.ClampNative(values, Vector4.Zero, new(255)).AsVector128());
        return Vector128.Shuffle(whole.AsByte(), Vector128.Create(0x0c080400).AsByte()).AsUInt32().ToScalar();
    }
}
