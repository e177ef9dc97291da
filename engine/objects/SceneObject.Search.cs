namespace GameEngine;

public sealed partial class SceneObject
{
    /// <summary>Finds a descendant, active or not, by a path such as "SafeArea/Tab/Text", without allocating.</summary>
    public SceneObject? Find(ReadOnlySpan<char> path)
    {
        var at = this;
        while (!path.IsEmpty)
        {
            int slash = path.IndexOf('/');
            var name = slash < 0 ? path : path[..slash];
            path = slash < 0 ? [] : path[(slash + 1)..];
            if (name.IsEmpty)
                continue;
            if (at.Child(name) is not { } child)
                return null;
            at = child;
        }
        return at;
    }

    private SceneObject? Child(ReadOnlySpan<char> name)
    {
        for (int i = 0; i < Transform.ChildCount; i++)
            if (name.SequenceEqual(Transform.GetChild(i).Object._name))
                return Transform.GetChild(i).Object;
        return null;
    }

    /// <summary>Finds an object in any loaded scene by its full path, such as "Board/GoodsLayer".</summary>
    public static SceneObject? FindByPath(string path)
    {
        int slash = path.IndexOf('/');
        string root = slash < 0 ? path : path[..slash];
        foreach (var scene in GameLoop.Current.Scenes.All)
        foreach (var candidate in scene.Roots)
            if (candidate.Name == root && (slash < 0 ? candidate : candidate.Find(path.AsSpan(slash + 1))) is { } found)
                return found;
        return null;
    }

    /// <summary>Finds the first active object of this name in any loaded scene.</summary>
    public static SceneObject? FindActive(string name)
    {
        foreach (var scene in GameLoop.Current.Scenes.All)
        foreach (var root in scene.Roots)
            if (root.FindActiveBelow(name) is { } found)
                return found;
        return null;
    }

    private SceneObject? FindActiveBelow(string name)
    {
        if (!ActiveInHierarchy)
            return null;
        if (_name == name)
            return this;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).Object.FindActiveBelow(name) is { } found)
                return found;
        return null;
    }
}
