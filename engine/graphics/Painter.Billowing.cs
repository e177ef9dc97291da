using System.Numerics;

namespace GameEngine;

public sealed partial class Painter
{
    /// <summary>The spacing of the distorted grid, in board units.</summary>
    private const float BillowStep = 2;

    /// <summary>
    /// Draws a sprite distorted by waves of up to <paramref name="reach"/>. The waves depend on the world position, so adjacent sprites
    /// move together. Only the visible part is computed.
    /// </summary>
    public void Billowing(Sprite sprite, in Rect area, Color color, in Matrix3x2 toWorld, float reach)
    {
        if (!Matrix3x2.Invert(ToScreen, out var fromScreen))
            return;
        Rect whole = WithoutPadding(sprite, area),
            seen = ClipArea.Around(fromScreen),
            uv = sprite.Uv;
        var cells = Vector2.Max(Vector2.One, Vector2.Round(whole.Size / BillowStep));
        Vector2 first = Vector2.Clamp(Vector2.Truncate((seen.Min - new Vector2(reach) - whole.Min) / whole.Size * cells), default, cells),
            last = Vector2.Clamp(
                Vector2.Truncate((seen.Max + new Vector2(reach) - whole.Min) / whole.Size * cells) + Vector2.One,
                default,
                cells
            );
        int columns = (int)(last.X - first.X) + 1,
            rows = (int)(last.Y - first.Y) + 1;
        if (columns < 2 || rows < 2)
            return;

        // Two rows of points at a time: the upper row of one strip is the lower row of the next.
        Span<MeshVertex> strip = stackalloc MeshVertex[2 * columns];
        Span<int> triangles = stackalloc int[6 * (columns - 1)];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] =
                i / 6
                + _quadIndices[i % 6] switch
                {
                    0 => 0,
                    1 => columns,
                    2 => columns + 1,
                    _ => 1,
                };
        double time = GameLoop.Current.Clock.Time;
        Vector2 phase = new((float)(time * .8 % Math.Tau), (float)(time * 1.1 % Math.Tau));
        for (int row = 0; row < rows; row++)
        {
            strip[columns..].CopyTo(strip);
            for (int column = 0; column < columns; column++)
            {
                var share = (first + new Vector2(column, row)) / cells;
                var place = whole.Min + whole.Size * share;
                var world = Vector2.Transform(place, toWorld);
                var wave = Vector2.Sin(new Vector2(world.X * .3f + world.Y * .5f, world.X * .55f - world.Y * .35f) - phase);
                strip[columns + column] = new(place + wave * reach, new(uv.X + uv.Width * share.X, uv.Top - uv.Height * share.Y), color);
            }
            if (row > 0)
                Mesh(sprite.Texture, strip, triangles);
        }
    }
}
