namespace GameEngine;

/// <summary>A template that is ready to be copied.</summary>
public sealed class Prefab(string path, SceneObject prototype)
{
    public string Path => path;
    public string Name => prototype.Name;
    internal SceneObject Prototype => prototype;

    /// <summary>A copy below a parent, or at the root of the active scene; places, names and flags as in the template.</summary>
    public SceneObject Create(Transform? parent = null) => ObjectCopy.Make(prototype, parent);

    /// <summary>Puts copies of all that stands below the template's root into a scene, as its roots.</summary>
    public void CreateRoots(Scene scene) => ObjectCopy.MakeRoots(prototype, scene);
}
