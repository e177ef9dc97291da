namespace GameEngine;

/// <summary>The loaded scenes. New objects go to the active one.</summary>
public sealed class SceneList
{
    private readonly List<Scene> _scenes = [new Scene("Start")];

    public IReadOnlyList<Scene> All => _scenes;
    public Scene Active { get; private set; }

    public SceneList() => Active = _scenes[0];

    public Scene? Find(string name) => _scenes.Find(scene => scene.Name == name);

    public Scene Add(string name)
    {
        var scene = new Scene(name);
        _scenes.Add(scene);
        return scene;
    }

    public void SetActive(Scene scene) => Active = _scenes.Contains(scene) ? scene : throw new ArgumentException($"The scene \"{scene.Name}\" is not loaded.");

    /// <summary>Destroys what is in the scene, except for what survives scene changes; that moves to the active scene.</summary>
    public void Unload(Scene scene)
    {
        if (!_scenes.Remove(scene))
            return;
        if (_scenes.Count == 0)
            Add("Start");
        if (Active == scene)
            Active = _scenes[0];
        foreach (var root in scene.Roots.ToArray())
            if (root.SurvivesSceneChanges)
                Active.Add(root);
            else
                root.Destroy();
    }
}
