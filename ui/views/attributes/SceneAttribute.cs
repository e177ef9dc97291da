namespace Hotfix.Engine.Views;

/// <summary>The scene of a view, whether it is loaded additively, and whether it becomes the active scene.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SceneAttribute(string path, bool additive = true, bool active = true) : Attribute
{
    public string GetPath() => path;

    public bool GetAdditive() => additive;

    public bool GetActive() => active;
}
