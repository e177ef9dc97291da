/*
 * Asks for the goods prefab alone, added once on construction.
 */
namespace Hotfix.Game.Resource.Calculators;

public sealed class SceneAssetsCalculator : PreloadAssetsCalculator
{
    public SceneAssetsCalculator() => Add(GoodsAsset);
}
