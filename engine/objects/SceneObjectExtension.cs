/*
 * Returns the first matching component, or adds one if none exists.
 */
namespace GameEngine;

public static class SceneObjectExtension
{
    public static T GetOrAddComponent<T>(this SceneObject target)
        where T : Component, new() => target.GetComponent<T>() ?? target.AddComponent<T>();
}
