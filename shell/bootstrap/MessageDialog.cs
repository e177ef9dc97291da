/*
 * Fills its two texts from the Context at each opening and, when the button is clicked, runs that
 * context's callback and hides the panel.
 */
using GameEngine;

namespace Game.Hotfix;

/// <summary>A dialog with a message and one button.</summary>
public sealed class MessageDialog : SinglePanel<MessageDialog>
{
    /// <param name="ConfirmText">The button's label; empty for the default.</param>
    public sealed record MessageContext(string Text, string ConfirmText = "", Action? Callback = null);

    private Text _content = null!,
        _confirm = null!;

    protected override string PrefabPath => "Assets/Bundles/Hotfix/Prefabs/MessageDialog.prefab";

    protected override void OnCreate()
    {
        _content = Find<Text>("ImageBG/ImageContent/TextContent");
        _confirm = Find<Text>("ImageBG/ButtonConfirm/TextConfirm");
        // Added once for each instance. OnConfirm reads Context at the click, so a reused dialog
        // runs the callback of its latest opening.
        Find<Button>("ImageBG/ButtonConfirm").Clicked.Add(OnConfirm);
    }

    protected override void OnOpen()
    {
        // Without a MessageContext the former texts stay.
        if (Context is not MessageContext message)
            return;
        _content.Value = message.Text;
        _confirm.Value = message.ConfirmText.Length > 0 ? message.ConfirmText : Hotfix.Localize.GetText("ID_COMPONENT_BUTTON_TEXT_CONFIRM");
    }

    private void OnConfirm()
    {
        (Context as MessageContext)?.Callback?.Invoke();
        Close();
    }
}
