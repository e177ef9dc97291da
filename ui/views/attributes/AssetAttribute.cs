namespace Hotfix.Engine.Views;

/// <summary>The template that a view is copied from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetAttribute(string path = "", bool loadSync = false) : Attribute
{
    public string GetPath() => path;

    public bool GetLoadSync() => loadSync;
}
