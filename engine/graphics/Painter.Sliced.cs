/*
 * Draws a sprite as a grid of sixteen points and nine quads, so that the corners keep their shape
 * while the sides and the middle stretch. Sliced computes four positions and four texture
 * coordinates per axis, and Mesh applies transform, tint and clip to the result, using an index
 * list that is built once.
 */
namespace GameEngine;

public sealed partial class Painter
{
    /// <summary>
    /// Draws a nine-sliced sprite. <paramref name="scale"/> scales the corners, which shrink further when they do not fit.
    /// </summary>
    public void Sliced(Sprite sprite, in Rect area, float scale, Color color)
    {
        var (slices, size, uv) = (sprite.Slices, sprite.Size, sprite.Uv);
        // With left and right slices of 20 each and an area 30 wide, the fit is at most 30 / 40 =
        // 0.75, so the corners meet at 15. The Max avoids dividing by zero when an axis has no
        // slices.
        float fit = Math.Min(scale, Math.Min(area.Width / Math.Max(1, slices.Horizontal), area.Height / Math.Max(1, slices.Vertical)));
        ReadOnlySpan<float> x = [area.Left, area.Left + slices.Left * fit, area.Right - slices.Right * fit, area.Right];
        ReadOnlySpan<float> y = [area.Top, area.Top - slices.Top * fit, area.Bottom + slices.Bottom * fit, area.Bottom];
        ReadOnlySpan<float> u = [uv.Left, uv.Left + uv.Width * slices.Left / size.X, uv.Right - uv.Width * slices.Right / size.X, uv.Right];
        ReadOnlySpan<float> v =
        [
            uv.Y,
            uv.Y + uv.Height * slices.Top / size.Y,
            uv.Y + uv.Height - uv.Height * slices.Bottom / size.Y,
            uv.Y + uv.Height,
        ];
        Span<MeshVertex> corners = stackalloc MeshVertex[16];
        for (int row = 0; row < 4; row++)
        for (int column = 0; column < 4; column++)
            corners[row * 4 + column] = new(new(x[column], y[row]), new(u[column], v[row]), color);
        Mesh(sprite.Texture, corners, _nineQuads);
    }

    private static readonly int[] _nineQuads = MakeNineQuads();

    private static int[] MakeNineQuads()
    {
        var indices = new List<int>();
        for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
        {
            // Points are numbered row by row, four to a row, so at + 4 is the point below: the
            // quad at point 5 gives 5, 9, 10 and 5, 10, 6.
            int at = row * 4 + column;
            indices.AddRange([at, at + 4, at + 5, at, at + 5, at + 1]);
        }
        return [.. indices];
    }
}
