using GameEngine;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Common.Utils;

/// <summary>Tells the player why the game cannot go on. Its button ends the program, and nobody is asked once more.</summary>
public static class QuitDialog
{
    /// <summary>The screen for which the dialog is being loaded. A game that ends meanwhile never resets this, so a flag would not do.</summary>
    private static IUIManager? _loadingFor;

    private static IUIManager Screen => HotfixApp.Instance().GetUIManager();

    /// <summary>One at a time. When not even the dialog can be shown, the program ends at once: an empty window helps nobody.</summary>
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
