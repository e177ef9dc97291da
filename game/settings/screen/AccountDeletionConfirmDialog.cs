/*
 * Deletes the player's account once the delete button is pressed. PlayerModule makes the request,
 * and only a result of true leads to the final message, whose button quits the program; on false
 * this dialog does nothing further and stays open.
 */
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.UI.Setting;

/// <summary>Asks before the account is deleted. After the deletion the program ends.</summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/AccountDeletionConfirmDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class AccountDeletionConfirmDialog : UIPanel
{
    private readonly PlayerModule _playerModule = GetModule<PlayerModule>();

    public static async Task ShowDeletionCompletedMessageAndQuit()
    {
        var message = new DialogContext(
            LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
            LocalizationUtils.GetLocalizedText("ID_DELETE_ACCOUNT_FINISHED_CONTENT")
        );
        // The default token cannot be cancelled, so the message does not depend on the life of the
        // confirm dialog under it.
        if (await CreateTopView<MessageDialog>(default, message) is not { } dialog)
            return;
        dialog.SetClickListener(() =>
        {
            ApplicationUtils.Quit();
            return false;
        });
        await dialog.WaitForRecycle(default);
    }

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UICancel)]
    public void OnBtnCloseClick() => Recycle();

    [ComponentEvent("PanelBG/ButtonDelete", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIConfirm)]
    public async Task ButtonDeleteClicked()
    {
        // The message must wait for the result, because its text says that the deletion is
        // finished.
        if (await _playerModule.DeleteAccount())
            await ShowDeletionCompletedMessageAndQuit();
    }
}
