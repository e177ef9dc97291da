/*
 * Draws a sprite, or a plain colour without one, as a mesh whose chosen corners are arcs. Draw
 * takes the rectangle from GetDrawingDimensions, narrows it to the visible width and walks the
 * corners counterclockwise from the upper right to build a convex outline. It splits that outline
 * into a fan of triangles, and Vertex gives each point its texture coordinates.
 */
using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>An image with optional rounded corners.</summary>
public class RoundedImage : Image
{
    /// <summary>
    /// The maximum also sets the size of the stack buffer in Draw, which relies on the count being
    /// clamped to it.
    /// </summary>
    private const int MinTriangleNum = 1,
        MaxTriangleNum = 20;

    [Field]
    private float _radius;

    [Field("triangles")]
    private int _triangleNum = 8;

    [Field]
    private float _widthPercent = 1;

    /// <summary>A bit mask of the rounded corners: 1 upper right, 2 upper left, 4 lower left, 8 lower right.</summary>
    [Field("corners")]
    private int _roundedCorner;

    /// <summary>The visible fraction of the width, centred.</summary>
    public float WidthPercent
    {
        get => _widthPercent;
        set
        {
            // A change below 0.01 is dropped, so going from 0.5 to 0.505 keeps 0.5. The range is
            // not checked here, as Draw clamps the value to 0..1.
            if (Math.Abs(value - _widthPercent) >= .01f)
                _widthPercent = value;
        }
    }

    /// <summary>The rectangle in which the sprite is drawn. With a preserved aspect ratio it shrinks towards the pivot.</summary>
    public Rect GetDrawingDimensions(bool shouldPreserveAspect)
    {
        var area = LocalBounds;
        if (Shown is not { } sprite)
            return area;
        return Painter.WithoutPadding(sprite, shouldPreserveAspect ? PreserveSpriteAspectRatio(area, sprite.Size) : area);
    }

    /// <summary>Shrinks the rectangle towards the pivot until it has the sprite's aspect ratio.</summary>
    public Rect PreserveSpriteAspectRatio(Rect rect, Vector2 spriteSize)
    {
        // The smaller ratio fits both sides: a 100 x 50 sprite in a 200 x 200 area becomes 200 x
        // 100. With a pivot of 0.5 the spare height of 100 is split evenly below and above.
        var size = spriteSize * Math.Min(rect.Width / spriteSize.X, rect.Height / spriteSize.Y);
        var min = rect.Min + (rect.Size - size) * (Object.Rect?.Pivot ?? new(.5f));
        return Rect.FromCorners(min, min + size);
    }

    protected override void Draw(Painter painter)
    {
        var whole = GetDrawingDimensions(KeepsProportions);
        if (whole.Width <= 0 || whole.Height <= 0)
            return;
        var color = Color;
        float width = whole.Width * Math.Clamp(_widthPercent, 0, 1);
        var seen = whole with { X = whole.Center.X - width / 2, Width = width };
        // Beyond half the shorter side, the arcs of neighbouring corners would overlap.
        float radius = Math.Clamp(_radius, 0, Math.Min(seen.Width, seen.Height) / 2);
        int parts = Math.Clamp(_triangleNum, MinTriangleNum, MaxTriangleNum),
            count = 0;
        // A corner has at most 21 points, which makes 84 for the four.
        Span<MeshVertex> outline = stackalloc MeshVertex[4 * (MaxTriangleNum + 1)];
        for (int corner = 0; corner < 4; corner++)
        {
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            bool isRound = (_roundedCorner >> corner & 1) != 0;
            var tip = seen.Center + side * seen.Size / 2;
            // A round corner adds parts + 1 points, a square one only its tip.
            for (int i = 0; i <= (isRound ? parts : 0); i++)
            {
                // Each corner covers a quarter turn: for corner 0 the arc runs from pointing right
                // to pointing up. Subtracting side below puts the arc's centre one radius inwards
                // from the tip on both axes.
                var (sin, cos) = MathF.SinCos((corner + i / (float)parts) * MathF.PI / 2);
                outline[count++] = Vertex(isRound ? tip + (new Vector2(cos, sin) - side) * radius : tip, whole, color);
            }
        }
        // A fan from point 0 needs two triangles fewer than there are points, so four square
        // corners give 4 points and 2 triangles. This works only because the outline is convex.
        Span<int> triangles = stackalloc int[(count - 2) * 3];
        for (int i = 0; i < count - 2; i++)
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, i + 1, i + 2);
        painter.Mesh(Shown?.Texture ?? painter.White, outline[..count], triangles);
    }

    private MeshVertex Vertex(Vector2 place, in Rect whole, Color color)
    {
        // Measured against the whole rectangle, not the visible part, so a smaller width crops the
        // picture instead of squeezing it.
        var part = (place - whole.Min) / whole.Size;
        var uv = Shown?.Uv ?? new(.25f, .25f, .5f, .5f);
        // Texture coordinates run downwards while y runs upwards, hence 1 - part.Y.
        return new(place, new(uv.X + part.X * uv.Width, uv.Y + (1 - part.Y) * uv.Height), color);
    }
}
