/*
 * Sets the layer or tag of an object and its whole subtree; each method calls itself for the
 * children first and ends at objects without any.
 */
using GameEngine;

namespace Ostrel.Core.Extensions;

public static class GameObjectExtension
{
    public static void SetLayerRecursive(this SceneObject go, int layer)
    {
        for (int i = 0; i < go.Transform.ChildCount; i++)
            go.Transform.GetChild(i).Object.SetLayerRecursive(layer);
        go.Layer = layer;
    }

    public static void SetTagRecursive(this SceneObject go, string tag)
    {
        for (int i = 0; i < go.Transform.ChildCount; i++)
            go.Transform.GetChild(i).Object.SetTagRecursive(tag);
        go.Tag = tag;
    }
}
