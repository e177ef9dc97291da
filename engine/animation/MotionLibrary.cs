namespace GameEngine;

/// <summary>The motions of content/motions.xml by name.</summary>
public sealed class MotionLibrary
{
    private readonly Dictionary<string, Motion?> _motions = [];

    /// <summary>A later motion replaces an earlier one of the same name.</summary>
    public void Add(TemplateNode list)
    {
        foreach (var node in list.Children)
            _motions[node.Name!] = MotionReader.Read(node);
    }

    /// <summary>Returns null, and logs an error once, when there is no such motion.</summary>
    public Motion? Find(string name)
    {
        if (_motions.TryGetValue(name, out var motion))
            return motion;
        EngineLog.Error($"There is no motion \"{name}\".");
        return _motions[name] = null;
    }
}
