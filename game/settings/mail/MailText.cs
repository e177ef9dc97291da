namespace Hotfix.Game.UI.Mailbox;

public static class MailText
{
    private const string TextIdPrefix = "ID_";

    /// <summary>
    /// A letter's sender, title or text as the player reads it. The server does not know the player's language, so the islanders' letters hold
    /// text ids; anything else is shown as it was sent.
    /// </summary>
    public static string Of(string sent) =>
        sent.StartsWith(TextIdPrefix, StringComparison.Ordinal) && LocalizationUtils.GetLocalizedText(sent) is { Length: > 0 } text
            ? text
            : sent;
}
