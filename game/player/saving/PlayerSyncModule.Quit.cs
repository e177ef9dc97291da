using GameEngine;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.Modules;

/// <summary>Saves the state before the program quits. If saving fails or is slow, the player is asked.</summary>
public sealed partial class PlayerSyncModule
{
    private bool _isQuitting;
    private bool _isAsking;

    /// <summary>Lessons and journeys save before they pause uploads. A purchase does not, so quitting waits for its pause to end.</summary>
    private bool IsPausedByPurchase => _pausedBy.Contains(GetModule<PayModule>());

    /// <summary>Vetoes the quit until the state is saved. Closing the window again while the question is open quits at once.</summary>
    [Vote(SysEventIdDef.GameWantsToQuit)]
    public bool OnVote(IVote vote)
    {
        if (_hasLostSession || IsPaused && !IsPausedByPurchase || _isAsking || GetModule<SceneModule>().CurrentScene == null)
            return true;
        if (!_isQuitting)
            SyncImmediatelyAndQuit().Forget();
        return false;
    }

    private async Task SyncImmediatelyAndQuit()
    {
        Logger.Info(LogTagDef.PlayerSync, "Sync player data before quit..");
        _isQuitting = true;
        var upload = SyncAfterPurchase();
        await Task.WhenAny(upload, Wait.Seconds(Application.QuitGraceSeconds));
        if (upload is { IsCompletedSuccessfully: true, Result: true } || await AskToQuitUnsaved(upload))
            Quit();
        _isQuitting = false;
    }

    private async Task<bool> SyncAfterPurchase()
    {
        if (IsPausedByPurchase)
            await Wait.Until(() => !IsPausedByPurchase, GetDestroyToken());
        var saved = Snapshot.GetComparableState();
        return await SyncImmediately() && await SyncChanges(saved);
    }

    /// <summary>
    /// Returns whether to quit. An upload that ends while the question is open quits or changes the question. If the dialog cannot be
    /// opened, the program quits.
    /// </summary>
    private async Task<bool> AskToQuitUnsaved(Task<bool> upload)
    {
        _isAsking = true;
        bool hasFailed = upload.IsCompleted;
        var context = new DialogContext(
            LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
            LocalizationUtils.GetLocalizedText(hasFailed ? "ID_QUIT_UNSAVED" : "ID_QUIT_STILL_SAVING"),
            greenButtonTextId: "ID_HOTFIX_CONFIRM_TEXT_QUIT"
        );
        if (await View.CreateTopView<SimpleDialogPanel>(GetDestroyToken(), context) is not { } dialog)
            return true;
        bool insists = false;
        dialog.SetGreenButtonClickListener(() => insists = true);
        var answer = dialog.WaitForRecycle(GetDestroyToken());
        if (!hasFailed && await Task.WhenAny(answer, upload) == upload)
        {
            dialog.Recycle();
            return await upload || await AskToQuitUnsaved(upload);
        }
        await answer;
        _isAsking = false;
        return insists;
    }

    private static void Quit()
    {
        Logger.Info(LogTagDef.PlayerSync, "Sync player data finished, quit.");
        GameLoop.Current.Application.NextQuitIsFinal = true;
        ApplicationUtils.Quit();
    }
}
