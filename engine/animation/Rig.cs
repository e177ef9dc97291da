using System.Numerics;

namespace GameEngine;

/// <summary>The hierarchy of a figure's parts. Its units are pixels, with the foot point at the origin and y upwards.</summary>
public sealed class Rig
{
    /// <summary>The canvas size that all figures share, and the foot point measured from its lower left corner.</summary>
    public static readonly Vector2 Canvas = new(208, 240),
        Foot = new(104, 60);

    /// <param name="Parent">The index of the parent part; negative for the figure's root.</param>
    public readonly record struct Part(string Name, Sprite Sprite, Rect Area, Vector2 Pivot, int Parent);

    private const string Whole = "all";
    private readonly int[] _parentsFirst;

    /// <summary>In the order in which they are drawn.</summary>
    public Part[] Parts { get; }

    public Rig(Part[] parts)
    {
        Parts = parts;
        _parentsFirst = [.. Enumerable.Range(0, parts.Length).OrderBy(Depth)];
    }

    private int Depth(int part) => Parts[part].Parent < 0 ? 0 : 1 + Depth(Parts[part].Parent);

    /// <summary>Computes each part's matrix at a time of a clip; without a clip the parts are at rest.</summary>
    public void Place(FigureClip? clip, float time, Span<Matrix3x2> places)
    {
        Matrix3x2 Move(string name, Vector2 pivot) => clip is null ? Matrix3x2.Identity : clip.PoseOf(name, time).About(pivot, 1);
        var whole = Move(Whole, Vector2.Zero);
        foreach (int i in _parentsFirst)
            places[i] = Move(Parts[i].Name, Parts[i].Pivot) * (Parts[i].Parent < 0 ? whole : places[Parts[i].Parent]);
    }

    internal static Rig Read(TemplateNode node)
    {
        string[] names = [.. node.Children.Select(part => part.Name!)];
        return new([.. node.Children.Select(part => ReadPart(part, Array.IndexOf(names, part["parent"])))]);
    }

    /// <summary>The file counts from the upper left corner of the canvas, as drawing programs do.</summary>
    private static Part ReadPart(TemplateNode part, int parent)
    {
        float[] place = part.Numbers("place"),
            pivot = part.Numbers("pivot");
        static Vector2 FromFoot(float x, float y) => new(x - Foot.X, Canvas.Y - y - Foot.Y);
        var corner = FromFoot(place[0], place[1] + place[3]);
        return new(
            part.Name!,
            GameLoop.Current.Assets.Sprite(part["sprite"]!),
            new(corner.X, corner.Y, place[2], place[3]),
            FromFoot(pivot[0], pivot[1]),
            parent
        );
    }
}
