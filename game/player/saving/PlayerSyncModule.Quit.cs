using GameEngine;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.Modules;

/// <summary>The window closes when the state is saved. If it cannot be saved, the player decides.</summary>
public sealed partial class PlayerSyncModule
{
    /// <summary>Seconds that a closing window may take.</summary>
    private const float QuitPatience = 1.5f;

    private bool _isQuitting;
    private bool _isAsking;

    /// <summary>Who closes the window once more while the question is on screen has answered it.</summary>
    [Vote(SysEventIdDef.GameWantsToQuit)]
    public bool OnVote(IVote vote)
    {
        if (IsPaused || _isAsking || GetModule<SceneModule>().CurrentScene == null)
            return true;
        if (!_isQuitting)
            SyncImmediatelyAndQuit().Forget();
        return false;
    }

    private async Task SyncImmediatelyAndQuit()
    {
        Logger.Info(LogTagDef.PlayerSync, "Sync player data before quit..");
        _isQuitting = true;
        var upload = SyncImmediately();
        await Task.WhenAny(upload, Wait.Seconds(QuitPatience));
        if (upload is { IsCompletedSuccessfully: true, Result: true } || await AskToQuitUnsaved())
            Quit();
        _isQuitting = false;
    }

    /// <summary>When not even the question can be shown, the window closes all the same.</summary>
    private async Task<bool> AskToQuitUnsaved()
    {
        _isAsking = true;
        var context = new DialogContext(
            LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
            LocalizationUtils.GetLocalizedText("ID_QUIT_UNSAVED"),
            greenButtonTextId: "ID_HOTFIX_CONFIRM_TEXT_QUIT"
        );
        if (await View.CreateTopView<SimpleDialogPanel>(GetDestroyToken(), context) is not { } dialog)
            return true;
        bool insists = false;
        dialog.SetGreenButtonClickListener(() => insists = true);
        await dialog.WaitForRecycle(GetDestroyToken());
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
