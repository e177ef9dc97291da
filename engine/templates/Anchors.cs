/*
 * Maps each anchor name to two points in fractions of the parent, with 0 at the left or bottom and
 * 1 at the right or top. TemplateReader copies them to AnchorMin and AnchorMax. Where the two
 * differ on an axis, the rectangle stretches: "fill-top" runs from (0, 1) to (1, 1), so only its
 * width follows the parent.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>The names that templates give to anchors, as lower left and upper right point within the parent.</summary>
public static class Anchors
{
    private static readonly Dictionary<string, (Vector2 Min, Vector2 Max)> _named = new()
    {
        ["center"] = Point(.5f, .5f),
        ["top"] = Point(.5f, 1),
        ["bottom"] = Point(.5f, 0),
        ["left"] = Point(0, .5f),
        ["right"] = Point(1, .5f),
        ["top-left"] = Point(0, 1),
        ["top-right"] = Point(1, 1),
        ["bottom-left"] = Point(0, 0),
        ["bottom-right"] = Point(1, 0),
        ["fill"] = (Vector2.Zero, Vector2.One),
        ["fill-top"] = (new(0, 1), Vector2.One),
        ["fill-bottom"] = (Vector2.Zero, new(1, 0)),
        ["fill-left"] = (Vector2.Zero, new(0, 1)),
        ["fill-right"] = (new(1, 0), Vector2.One),
        ["fill-middle"] = (new(0, .5f), new(1, .5f)),
        ["fill-center"] = (new(.5f, 0), new(.5f, 1)),
    };

    /// <summary>
    /// The lookup is case-sensitive. An unknown name gives false and two zero points, the same as
    /// "bottom-left".
    /// </summary>
    public static bool TryFind(string name, out (Vector2 Min, Vector2 Max) anchor) => _named.TryGetValue(name, out anchor);

    private static (Vector2, Vector2) Point(float x, float y) => (new(x, y), new(x, y));
}
