/*
 * Reads a node's text attributes as numbers; the fallback applies only to an absent attribute, and
 * malformed text throws.
 */
using System.Globalization;

namespace GameEngine;

/// <summary>Numbers in the lists of motions and figures.</summary>
internal static class NodeValues
{
    public static float Number(this TemplateNode node, string name, float other) => node[name] is { } text ? Parse(text) : other;

    /// <summary>
    /// Blank text yields an empty array, not the fallback.
    /// </summary>
    public static float[] Numbers(this TemplateNode node, string name, params float[] other) =>
        node[name] is { } text ? Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Parse) : other;

    private static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
