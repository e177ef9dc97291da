using GameEngine;

namespace Ostrel.Core.Utils;

public static class GameObjectUtils
{
    /// <summary>Finds or creates each object of a path like "Effects/Pool" and returns the last; null for an empty path.</summary>
    public static SceneObject? RecursiveCreateGameObject(string fullPath)
    {
        SceneObject? parent = null;
        foreach (string name in fullPath.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            var found = parent == null ? SceneObject.FindActive(name) : parent.Find(name);
            if (found == null)
                found = new SceneObject(name, parent?.Transform);
            else
                found.Transform.SetParent(parent?.Transform, keepWorld: false);
            parent = found;
        }
        return parent;
    }
}
