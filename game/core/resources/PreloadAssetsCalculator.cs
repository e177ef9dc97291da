/*
 * A subclass fills one list through Add, and CalculatePreloadAssets returns that same list on each
 * call, whatever context it gets.
 */
namespace Hotfix.Game.Resource.Calculators;

/// <summary>An empty preload list, which subclasses fill.</summary>
public class PreloadAssetsCalculator : IPreloadAssetCalculator
{
    protected const string GoodsAsset = "Assets/Bundles/Objects/Goods/Prefabs/Goods.prefab";

    protected List<PreloadInfo> Assets { get; } = [];

    public IReadOnlyList<PreloadInfo> CalculatePreloadAssets(object? context) => Assets;

    protected void Add(string path) => Assets.Add(new(path, typeof(object)));
}
