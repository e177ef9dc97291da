/*
 * Turns one motion node into a Motion by filtering its flat list of keys several times: for the
 * object's own poses, for each child's poses and visibility, and for calls. One key can feed
 * several of these. Each result is sorted by time, which PoseTrack.At relies on, and keys with
 * equal times keep their file order.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>Reads the elements of the motion list, which the content build has checked.</summary>
internal static class MotionReader
{
    /// <summary>
    /// Used when every key names a part, since the object's own track may not be null and
    /// PoseTrack.At needs at least one key.
    /// </summary>
    private static readonly PoseTrack _atRest = new([new(0, Ease.Soft, KeyPose.Rest)]);

    public static Motion Read(TemplateNode node)
    {
        var keys = node.Components;
        // The latest key sets the length; Max throws when a motion has no keys.
        float length = keys.Max(Time);
        return new()
        {
            Name = node.Name!,
            Length = length,
            Loops = node["loop"] == "true" && length > 0,
            Scatter = node.Number("scatter", 0),
            Unscales = node["unscale"] == "true",
            Poses = ReadTrack(keys, null) ?? _atRest,
            Parts = [.. PathsIn(keys).Select(path => new Motion.Part(path, ReadTrack(keys, path), ReadShown(keys, path)))],
            Calls =
            [
                .. keys.Where(key => key["call"] is not null)
                    .Select(key => new Motion.Mark<string>(Time(key), key["call"]!))
                    .OrderBy(call => call.Time),
            ],
        };
    }

    private static IEnumerable<string> PathsIn(TemplateNode[] keys) =>
        keys.SelectMany(key => new[] { key["part"], key["show"], key["hide"] }).OfType<string>().Distinct();

    /// <summary>
    /// A null part matches the keys without that attribute, so a key that holds only a call also
    /// adds a rest pose to the object's own track.
    /// </summary>
    private static PoseTrack? ReadTrack(TemplateNode[] keys, string? part)
    {
        PoseTrack.Key[] own =
        [
            .. keys.Where(key => key["part"] == part)
                .Select(key => new PoseTrack.Key(Time(key), ReadEase(key), ReadPose(key)))
                .OrderBy(key => key.Time),
        ];
        return own.Length > 0 ? new(own) : null;
    }

    /// <summary>
    /// A key that both shows and hides the path counts as showing it.
    /// </summary>
    private static Motion.Mark<bool>[] ReadShown(TemplateNode[] keys, string path) =>
        [
            .. keys.Where(key => key["show"] == path || key["hide"] == path)
                .Select(key => new Motion.Mark<bool>(Time(key), key["show"] == path))
                .OrderBy(mark => mark.Time),
        ];

    private static KeyPose ReadPose(TemplateNode key)
    {
        // One number serves both axes: "2" gives (2, 2), while "2 3" gives (2, 3).
        float[] move = key.Numbers("move", 0),
            scale = key.Numbers("scale", 1);
        var color = key["color"] is { } text && Color.TryParse(text, out var parsed) ? parsed : Color.White;
        return new(
            new(move[0], move[^1]),
            key.Number("turn", 0),
            new Vector2(scale[0], scale[^1]),
            new(color.WithAlpha(key.Number("alpha", 1)), key.Number("bright", 1))
        );
    }

    internal static float Time(TemplateNode key) => key.Number("at", 0);

    internal static Ease ReadEase(TemplateNode key) => key["ease"] is { } text ? Enum.Parse<Ease>(text, ignoreCase: true) : Ease.Soft;
}
