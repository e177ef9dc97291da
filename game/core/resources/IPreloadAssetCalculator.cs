namespace Hotfix.Engine.Resource;

/// <summary>Says what must be in memory before a game state begins.</summary>
public interface IPreloadAssetCalculator
{
    IReadOnlyList<PreloadInfo> CalculatePreloadAssets(object? context);
}
