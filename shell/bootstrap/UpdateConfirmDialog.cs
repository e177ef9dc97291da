/*
 * Shows a title and a text from the Context and offers two buttons, each of which runs its own
 * callback from that context and then hides the panel. The dialog decides nothing itself: Updater
 * passes in what agreeing and declining do.
 */
using GameEngine;

namespace Game.Hotfix;

/// <summary>Shows the release notes of a required update and offers to download it.</summary>
public sealed class UpdateConfirmDialog : SinglePanel<UpdateConfirmDialog>
{
    public sealed record MessageContext(string Title, string Content, Action? ConfirmCallback = null, Action? CancelCallback = null);

    private const string Texts = "ImageBG/ImageContent/ScrollView/Viewport/Content/";

    private Text _title = null!,
        _content = null!;

    protected override string PrefabPath => "Assets/Bundles/Hotfix/Prefabs/UpdateConfirmDialog.prefab";

    protected override void OnCreate()
    {
        _title = Find<Text>(Texts + "TextContentTitle");
        _content = Find<Text>(Texts + "TextContent");
        Find<Button>("ImageBG/ButtonAgree").Clicked.Add(OnBtnAgreeClicked);
        Find<Button>("ImageBG/ButtonLater").Clicked.Add(OnBtnLaterClicked);
    }

    protected override void OnOpen()
    {
        // Any other context, or none, leaves the texts as they were.
        if (Context is MessageContext message)
            (_title.Value, _content.Value) = (message.Title, message.Content);
    }

    private void OnBtnAgreeClicked()
    {
        (Context as MessageContext)?.ConfirmCallback?.Invoke();
        Close();
    }

    /// <summary>
    /// Updater passes Quit here, so declining ends the program too.
    /// </summary>
    private void OnBtnLaterClicked()
    {
        (Context as MessageContext)?.CancelCallback?.Invoke();
        Close();
    }
}
