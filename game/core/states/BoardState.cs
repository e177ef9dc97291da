/*
 * Opens an island in steps that share the view field: a subclass calls ShowLoading and OpenBoard
 * before Enter, Enter switches to the home layer, and AfterEnter hides the loading screen and
 * announces the scene. A preload error or a failed view creation leaves the field null, which
 * makes Enter do nothing and AfterEnter offer a retry. Leave clears the view and the preloaded
 * assets, so the next entry starts afresh.
 */
using Hotfix.Engine.State;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Dialogs;
using Hotfix.Game.UI.Home;

namespace Hotfix.Game.States;

/// <summary>A state that shows an island. Its context is a <see cref="BoardStateContext"/>.</summary>
public abstract class BoardState : GameStateBase
{
    private BoardScene? _sceneView;
    private PreloadAssets? _preloader;

    /// <summary>The view of the island; null until it is open.</summary>
    public BoardScene? Board => _sceneView;

    public override Task Enter(object? context) => _sceneView == null ? Task.CompletedTask : UI.ChangeLayer(typeof(HomeLayer));

    /// <summary>If the island could not be opened, the loading screen stays and a dialog offers a retry.</summary>
    public override async Task AfterEnter(object? context)
    {
        var island = (BoardStateContext)context!;
        if (_sceneView == null)
        {
            Logger.Error(LogTagDef.Game, "Island {0} could not be opened", island.GetSceneId());
            await OfferRetry(island);
            return;
        }
        UI.HideLoadingPanel();
        UI.SetWaitingEnable(true);
        _sceneView.OnEnterScene();
        GameEvents.Dispatch(EventIdDef.AfterEnterScene, island.GetSceneId());
    }

    public override Task Leave(object? context)
    {
        // After a failed opening there is no view to recycle, but there may still be a preloader
        // to release.
        if (_sceneView != null)
            _sceneView.Recycle();
        _sceneView = null;
        _preloader?.ReleaseAllAssets();
        _preloader = null;
        return Task.CompletedTask;
    }

    protected static IUIManager UI => HotfixApp.Instance().GetUIManager();

    protected static void ShowLoading()
    {
        UI.ShowLoadingPanel(isLogin: false);
        UI.SetWaitingEnable(false);
    }

    protected async Task OpenBoard(BoardStateContext island)
    {
        _preloader = await Preload(island, CancellationToken.None);
        // The pattern rejects null, which Preload returns while another preload runs, as well as a
        // non-empty error. The field keeps a failed preloader, so that Leave can release it.
        if (_preloader is not { Error: "" })
        {
            Logger.Error(LogTagDef.Game, "Preload error: {0}", _preloader?.Error ?? "preloader is null");
            return;
        }
        try
        {
            // A null type skips the creation, and AfterEnter then logs the missing view.
            if (island.GetSceneType() is { } type)
                _sceneView = await View.CreateTopView(type, CancellationToken.None, island.GetScenePath()) as BoardScene;
        }
        catch (Exception error)
        {
            Logger.Error(LogTagDef.Game, "The view of island {0} failed: {1}", island.GetSceneId(), error);
        }
    }

    /// <summary>The dialog has only a retry button; the player gives up by closing the window.</summary>
    private async Task OfferRetry(BoardStateContext island)
    {
        var context = new DialogContext(
            LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
            LocalizationUtils.GetLocalizedText("ID_ERROR_UNKNOWN")
        );
        var dialog = await View.CreateTopView<MessageDialogHigh>(CancellationToken.None, context);
        dialog?.SetClickListener(() =>
        {
            // The manager queues this request, so it runs only after the present entry has ended.
            // Naming the same state makes the machine leave it, which releases the failed attempt,
            // and enter it again.
            HotfixApp.Instance().GetGameStateManager().ChangeState(GetName(), island);
            return true;
        });
    }
}
