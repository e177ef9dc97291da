namespace GameEngine;

/// <summary>The clips of content/figures.xml by name, and the rigs of the figures that were seen.</summary>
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

    /// <summary>None when the folder holds no figure; the log says so once.</summary>
    public Rig? FindRig(string folder)
    {
        if (_rigs.TryGetValue(folder, out var rig))
            return rig;
        if (GameLoop.Current.Assets.Pack.Template(folder + "/rig.txt") is { } node)
            return _rigs[folder] = Rig.Read(node);
        EngineLog.Error($"There is no figure in \"{folder}\".");
        return _rigs[folder] = null;
    }

    /// <summary>A pose states the whole figure, so a part that it leaves out is at rest then.</summary>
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

    /// <summary>"turn x y scaleX scaleY", as many as needed.</summary>
    private static KeyPose ReadPose(TemplateNode pose, string part)
    {
        float[] numbers = pose.Numbers(part);
        float At(int index, float other) => index < numbers.Length ? numbers[index] : other;
        return new(new(At(1, 0), At(2, 0)), At(0, 0), new(At(3, 1), At(4, At(3, 1))), Tint.None);
    }
}
