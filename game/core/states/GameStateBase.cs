using GameEngine;

namespace Hotfix.Engine.State;

/// <summary>A state that needs assets. The loading screen stays up for a moment even when they come at once, or it would only flash.</summary>
public abstract class GameStateBase : SimpleState
{
    private bool _preloading;

    protected abstract IPreloadAssetCalculator GetPreloadAssetCalculator();

    /// <summary>Null when a preload of this state runs already. The caller looks whether all could be loaded.</summary>
    protected async Task<PreloadAssets?> Preload(object? context, CancellationToken token)
    {
        if (_preloading)
        {
            Logger.Warning(LogTagDef.Game, "Preload is already running");
            return null;
        }
        _preloading = true;
        try
        {
            double start = GameLoop.Current.Clock.RealTime;
            var preloader = await PreloadAssets.PreloadAssetsAsync(GetPreloadAssetCalculator().CalculatePreloadAssets(context));
            double milliseconds = (GameLoop.Current.Clock.RealTime - start) * 1000;
            if (milliseconds < AppDef.LoadingTimeMinimum)
                await Wait.Milliseconds(AppDef.LoadingTimeMinimum - milliseconds, token);
            return preloader;
        }
        finally
        {
            _preloading = false;
        }
    }
}
