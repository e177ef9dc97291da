namespace GameEngine;

/// <summary>A template that is ready to be copied.</summary>
public sealed class Prefab(SceneObject prototype)
{
    /// <summary>Creates a copy under the parent or, without one, at the root of the active scene.</summary>
    public SceneObject Create(Transform? parent = null) => ObjectCopy.Make(prototype, parent);

    /// <summary>Copies the children of the template's root into a scene as its roots.</summary>
    public void CreateRoots(Scene scene) => ObjectCopy.MakeRoots(prototype, scene);
}
