namespace Hotfix.Game.UI.Common.Dialogs;

/// <summary>The texts of a dialog. Title and content are shown unchanged; the buttons are given by text id.</summary>
public sealed class DialogContext(
    string title,
    string content,
    string redButtonTextId = "ID_BUTTON_CANCLE",
    string greenButtonTextId = "ID_BUTTON_CONFIRM"
)
{
    public string Title { get; } = title;
    public string Content { get; } = content;
    public string RedBtnText { get; } = LocalizationUtils.GetLocalizedText(redButtonTextId);
    public string GreenBtnText { get; } = LocalizationUtils.GetLocalizedText(greenButtonTextId);
}
