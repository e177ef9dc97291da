using GameEngine;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.Modules;

/// <summary>The window closes when the state is saved. If saving fails or takes long, the player decides.</summary>
public sealed partial class PlayerSyncModule
{
    private bool _isQuitting;
    private bool _isAsking;

    /// <summary>A lesson or a journey saves before it pauses uploads. A purchase does not, so its pause is waited out.</summary>
    private static bool IsPurchasing => GetModule<PayModule>().IsPurchasing;

    /// <summary>Closing the window once more while the question is on screen answers it.</summary>
    [Vote(SysEventIdDef.GameWantsToQuit)]
    public bool OnVote(IVote vote)
    {
        if (_hasLostSession || _paused && !IsPurchasing || _isAsking || GetModule<SceneModule>().CurrentScene == null)
            return true;
        if (!_isQuitting)
            SyncImmediatelyAndQuit().Forget();
        return false;
    }

    private async Task SyncImmediatelyAndQuit()
    {
        Logger.Info(LogTagDef.PlayerSync, "Sync player data before quit..");
        _isQuitting = true;
        var upload = SyncAfterPause();
        await Task.WhenAny(upload, Wait.Seconds(Application.QuitGraceSeconds));
        if (upload is { IsCompletedSuccessfully: true, Result: true } || await AskToQuitUnsaved(upload))
            Quit();
        _isQuitting = false;
    }

    private async Task<bool> SyncAfterPause()
    {
        if (_paused)
            await Wait.Until(() => !_paused, GetDestroyToken());
        return await SyncImmediately();
    }

    /// <summary>
    /// An upload that ends while the question is up closes the window or changes the question. When not even the question can be shown,
    /// the window closes all the same.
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
