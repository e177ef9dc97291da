/*
 * Prepares the main island before Enter: the loading screen goes up, the current scene is set, and
 * OpenBoard then preloads and creates the view.
 */
using Hotfix.Engine.State;
using Hotfix.Game.Modules;
using Hotfix.Game.Resource.Calculators;

namespace Hotfix.Game.States;

/// <summary>The main island, entered after the login.</summary>
public sealed class HomeState : BoardState
{
    private static bool _firstEnter = true;
    private readonly HomeAssetsCalculator _calculator = new();

    public override GameStateName GetName() => GameStateName.HomeState;

    public override Task BeforeEnter(object? context)
    {
        var island = (HomeStateContext)context!;
        ShowLoading();
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(island.GetSceneId());
        if (_firstEnter)
            View.WarmUp();
        // Cleared only after WarmUp returns, so one that throws runs again at the next entry.
        _firstEnter = false;
        return OpenBoard(island);
    }

    protected override IPreloadAssetCalculator GetPreloadAssetCalculator() => _calculator;
}
