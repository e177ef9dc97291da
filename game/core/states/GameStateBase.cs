using GameEngine;

namespace Hotfix.Engine.State;

/// <summary>A state that preloads assets. A preload has a minimum duration, so that the loading screen does not just flash.</summary>
public abstract class GameStateBase : SimpleState
{
    private bool _preloading;

    protected abstract IPreloadAssetCalculator GetPreloadAssetCalculator();

    /// <summary>Returns null when this state is preloading already. The caller must check the result's Error.</summary>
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
