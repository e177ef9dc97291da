namespace GameEngine;

/// <summary>The clips of content/figures.xml by name, and a cache of the figures' rigs.</summary>
public sealed class FigureLibrary
{
    private readonly Dictionary<string, FigureClip> _clips = [];
    private readonly Dictionary<string, Rig?> _rigs = [];

    public void Add(TemplateNode list)
    {
        foreach (var node in list.Children)
            _clips[node.Name!] = Read(node);
    }

    public FigureClip? FindClip(string name) => _clips.GetValueOrDefault(name);

    /// <summary>Returns null, and logs an error once, when the folder holds no figure.</summary>
    public Rig? FindRig(string folder)
    {
        if (_rigs.TryGetValue(folder, out var rig))
            return rig;
        if (GameLoop.Current.Assets.Pack.Template(folder + "/rig.txt") is { } node)
            return _rigs[folder] = Rig.Read(node);
        EngineLog.Error($"There is no figure in \"{folder}\".");
        return _rigs[folder] = null;
    }

    /// <summary>Each pose describes the whole figure, so a part that it does not name is at rest.</summary>
    private static FigureClip Read(TemplateNode clip)
    {
        var poses = clip.Components;
        var parts = poses
            .SelectMany(pose => pose.Attributes)
            .Select(attribute => attribute.Key)
            .Where(key => key is not ("at" or "ease"))
            .Distinct();
        return new(
            clip.Name!,
            poses.Max(MotionReader.Time),
            clip["loop"] == "true",
            parts.ToDictionary(
                part => part,
                part => new PoseTrack([
                    .. poses.Select(pose => new PoseTrack.Key(MotionReader.Time(pose), MotionReader.ReadEase(pose), ReadPose(pose, part))),
                ])
            )
        );
    }

    /// <summary>Parses "turn x y scaleX scaleY"; trailing numbers are optional.</summary>
    private static KeyPose ReadPose(TemplateNode pose, string part)
    {
        float[] numbers = pose.Numbers(part);
        float At(int index, float other) => index < numbers.Length ? numbers[index] : other;
        return new(new(At(1, 0), At(2, 0)), At(0, 0), new(At(3, 1), At(4, At(3, 1))), Tint.None);
    }
}
