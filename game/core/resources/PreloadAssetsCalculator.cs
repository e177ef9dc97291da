namespace Hotfix.Game.Resource.Calculators;

/// <summary>Nothing, unless a derived one adds to the list.</summary>
public class PreloadAssetsCalculator : IPreloadAssetCalculator
{
    protected const string GoodsAsset = "Assets/Bundles/Objects/Goods/Prefabs/Goods.prefab";

    protected List<PreloadInfo> Assets { get; } = [];

    public IReadOnlyList<PreloadInfo> CalculatePreloadAssets(object? context) => Assets;

    protected void Add(string path) => Assets.Add(new(path, typeof(object)));
}
