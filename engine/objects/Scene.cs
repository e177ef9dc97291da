namespace GameEngine;

/// <summary>A named set of root objects.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> _roots = [];

    public string Name => name;
    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>The handle that keeps the scene's textures loaded while it is open.</summary>
    internal AssetHandle? Template { get; set; }

    /// <summary>Moves a root object, with its descendants, into this scene.</summary>
    public void Add(SceneObject root)
    {
        if (root.Transform.Parent is not null)
            throw new InvalidOperationException($"\"{root.Path}\" is no root object and cannot change its scene by itself.");
        root.Scene?._roots.Remove(root);
        _roots.Add(root);
        SetScene(root, this);
        root.RefreshActive();
        GameLoop.Current.Stage.Invalidate();
    }

    internal void Remove(SceneObject root) => _roots.Remove(root);

    internal void MoveRoot(SceneObject root, int index)
    {
        _roots.Remove(root);
        _roots.Insert(Math.Clamp(index, 0, _roots.Count), root);
    }

    internal static void SetScene(SceneObject top, Scene? scene)
    {
        top.Scene = scene;
        for (int i = 0; i < top.Transform.ChildCount; i++)
            SetScene(top.Transform.GetChild(i).Object, scene);
    }
}
