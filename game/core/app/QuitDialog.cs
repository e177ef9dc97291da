using GameEngine;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Common.Utils;

/// <summary>Tells the player why the game cannot go on. Its button quits the program without a final upload.</summary>
public static class QuitDialog
{
    /// <summary>The UI manager for which the dialog is loading. A plain flag would stay set if the game ended during the load.</summary>
    private static IUIManager? _loadingFor;

    private static IUIManager Screen => HotfixApp.Instance().GetUIManager();

    /// <summary>Opens the dialog unless it is open already. If it cannot be opened, the program quits at once.</summary>
    public static void Show(string textId)
    {
        if (!MessageDialogHigh.IsOpen && _loadingFor != Screen)
            Open(textId).Forget();
    }

    private static async Task Open(string textId)
    {
        MessageDialogHigh? dialog = null;
        _loadingFor = Screen;
        try
        {
            var context = new DialogContext(
                LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
                LocalizationUtils.GetLocalizedText(textId)
            );
            dialog = await View.CreateTopView<MessageDialogHigh>(CancellationToken.None, context);
        }
        finally
        {
            _loadingFor = null;
            if (dialog == null)
                Quit();
        }
        dialog?.SetClickListener(Quit);
    }

    private static bool Quit()
    {
        GameLoop.Current.Application.NextQuitIsFinal = true;
        ApplicationUtils.Quit();
        return true;
    }
}
