using Hotfix.Engine.State;
using Hotfix.Game.Modules;
using Hotfix.Game.Resource.Calculators;

namespace Hotfix.Game.States;

/// <summary>Shows an island that the player travels to. A journey between two islands leaves and re-enters this state.</summary>
public sealed class SceneState : BoardState
{
    private readonly SceneAssetsCalculator _calculator = new();

    public override GameStateName GetName() => GameStateName.SceneState;

    /// <summary>Uploads are paused while the current island is replaced.</summary>
    public override async Task BeforeEnter(object? context)
    {
        var island = (SceneStateContext)context!;
        GameEvents.Dispatch(EventIdDef.BeforeEnterScene, island.GetSceneId());
        ShowLoading();
        HotfixApp.GetModule<UniversalTriggerModule>().CancelTriggeredHandlers();
        var sync = HotfixApp.GetModule<PlayerSyncModule>();
        sync.PauseUpload(this);
        try
        {
            HotfixApp.GetModule<SceneModule>().SetCurrentScene(island.GetSceneId());
            await OpenBoard(island);
        }
        finally
        {
            sync.ResumeUpload(this);
        }
    }

    protected override IPreloadAssetCalculator GetPreloadAssetCalculator() => _calculator;
}
