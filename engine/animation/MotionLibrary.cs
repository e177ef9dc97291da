namespace GameEngine;

/// <summary>The motions of content/motions.xml by name.</summary>
public sealed class MotionLibrary
{
    private readonly Dictionary<string, Motion?> _motions = [];

    /// <summary>Of two motions with the same name the later one counts.</summary>
    public void Add(TemplateNode list)
    {
        foreach (var node in list.Children)
            _motions[node.Name!] = MotionReader.Read(node);
    }

    /// <summary>None when there is no such motion; the log says so once.</summary>
    public Motion? Find(string name)
    {
        if (_motions.TryGetValue(name, out var motion))
            return motion;
        EngineLog.Error($"There is no motion \"{name}\".");
        return _motions[name] = null;
    }
}
