namespace Hotfix.Engine.Views;

/// <summary>The scene that a view shows: beside or instead of the others, and whether new objects go there.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SceneAttribute(string path, bool additive = true, bool active = true) : Attribute
{
    public string GetPath() => path;

    public bool GetAdditive() => additive;

    public bool GetActive() => active;
}
