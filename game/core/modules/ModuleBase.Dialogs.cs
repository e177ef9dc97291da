/*
 * Opens top views on behalf of a module and lets its code await their closing. ShowConfirmBox and
 * ShowMessageBox both go through OpenDialog, which settles the title and logs a dialog that did
 * not open. Opening and waiting use the module's destroy token, so the module must have been
 * activated before any of this is called.
 */
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Engine.Module;

public abstract partial class ModuleBase
{
    /// <summary>Completes when the view is open or, with waitForRecycle, when it has closed.</summary>
    protected async Task CreateTopView<T>(object? context = null, bool waitForRecycle = false)
        where T : View
    {
        var view = await View.CreateTopView<T>(GetDestroyToken(), context);
        if (view != null && waitForRecycle)
            await view.WaitForRecycle(GetDestroyToken());
    }

    /// <summary>True only when the green button closed the dialog.</summary>
    public async Task<bool> ShowConfirmBox(string message, string? title = null)
    {
        // A dialog that did not open also yields false, so false does not prove that the player
        // declined.
        if (await OpenDialog<SimpleDialogPanel>(message, title) is not { } dialog)
            return false;
        bool confirmed = false;
        // The click only sets a local flag, which is read after the dialog has been recycled.
        dialog.SetGreenButtonClickListener(() => confirmed = true);
        await dialog.WaitForRecycle(GetDestroyToken());
        return confirmed;
    }

    /// <summary>Completes when the player has closed the dialog.</summary>
    public async Task ShowMessageBox(string message, string? title = null)
    {
        if (await OpenDialog<MessageDialog>(message, title) is { } dialog)
            await dialog.WaitForRecycle(GetDestroyToken());
    }

    private async Task<T?> OpenDialog<T>(string message, string? title)
        where T : View
    {
        // Only a null title gets the default text; an empty one is kept.
        title ??= LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS");
        var dialog = await View.CreateTopView<T>(GetDestroyToken(), new DialogContext(title, message));
        if (dialog == null)
            Logger.Warning(LogTagDef.Game, "{0} could not ask the player: {1}", GetType().Name, message);
        return dialog;
    }
}
