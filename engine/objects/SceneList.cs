namespace GameEngine;

/// <summary>The loaded scenes. New objects go to the active one.</summary>
public sealed class SceneList
{
    private const string OwnScenes = "Game/Scenes/";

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

    public void SetActive(Scene scene) =>
        Active = _scenes.Contains(scene) ? scene : throw new ArgumentException($"The scene \"{scene.Name}\" is not loaded.");

    /// <summary>Draws this scene's canvases over those of all other scenes. By default the last loaded scene is on top.</summary>
    public void BringToFront(Scene scene)
    {
        if (_scenes.Remove(scene))
            _scenes.Add(scene);
        GameLoop.Current.Stage.Invalidate();
    }

    /// <summary>
    /// Loads a template as a scene: the children of its root become the scene's roots. A name without a folder is looked up in
    /// "Game/Scenes". Returns null when there is no such template.
    /// </summary>
    public async Task<Scene?> LoadAsync(string path, bool additive = true)
    {
        var template = await GameLoop.Current.Assets.LoadAsync<Prefab>(path.Contains('/') ? path : OwnScenes + path);
        if (template.Error.Length > 0)
            return null;
        var before = additive ? [] : _scenes.ToArray();
        var scene = Add(Path.GetFileNameWithoutExtension(path));
        scene.Template = template;
        foreach (var other in before)
            Unload(other);
        template.Get<Prefab>()!.CreateRoots(scene);
        return scene;
    }

    /// <summary>Destroys the scene's objects. Those that survive scene changes move to the active scene.</summary>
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
        scene.Template?.Release();
    }
}
