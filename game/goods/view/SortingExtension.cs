using GameEngine;
using Ostrel.Core.Extensions;

namespace Hotfix.Game.Objects.Goods;

public static class SortingExtension
{
    /// <summary>Puts the renderers of the object and all its children, including hidden ones, on this sorting layer.</summary>
    public static void SetSortingLayer(this Transform transform, string layer) =>
        transform.TravelSelfAndChildren<Renderer>(renderer => renderer.SortingLayer = layer);
}
