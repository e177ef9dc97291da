using System.Numerics;
using GameEngine;

namespace Ostrel.Core.Extensions;

public static class RectTransformExtension
{
    /// <summary>Leaves the rectangle unchanged: the logical screen has the same size in every window, and no notch.</summary>
    public static void ScreenAdaptation(this RectTransform rect) { }

    /// <summary>Ignores rotation. Rectangles that only share an edge do not overlap.</summary>
    public static bool OverlapsInWorldSpace(this RectTransform rc1, RectTransform rc2) => WorldRect(rc1).Overlaps(WorldRect(rc2));

    private static Rect WorldRect(RectTransform transform)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        transform.GetWorldCorners(corners);
        return Rect.FromCorners(corners[0], corners[2]);
    }
}
