using GameEngine;

namespace Ostrel.Core.Utils;

public static class GameObjectUtils
{
    /// <summary>The object at the end of a path like "Effects/Pool". What is missing on the way is made; null for a path without names.</summary>
    public static SceneObject? RecursiveCreateGameObject(string fullPath)
    {
        SceneObject? parent = null;
        foreach (var name in fullPath.Split('/', StringSplitOptions.RemoveEmptyEntries))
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
