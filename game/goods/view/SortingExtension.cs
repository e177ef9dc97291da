using GameEngine;
using Ostrel.Core.Extensions;

namespace Hotfix.Game.Objects.Goods;

public static class SortingExtension
{
    /// <summary>Everything that is drawn on or below the object, hidden or not, lies on this layer.</summary>
    public static void SetSortingLayer(this Transform transform, string layer) =>
        transform.TravelSelfAndChildren<Renderer>(renderer => renderer.SortingLayer = layer);
}
