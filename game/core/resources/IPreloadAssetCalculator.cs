namespace Hotfix.Engine.Resource;

/// <summary>Lists the assets to load before a game state is entered.</summary>
public interface IPreloadAssetCalculator
{
    IReadOnlyList<PreloadInfo> CalculatePreloadAssets(object? context);
}
