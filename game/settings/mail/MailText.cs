namespace Hotfix.Game.UI.Mailbox;

public static class MailText
{
    private const string TextIdPrefix = "ID_";

    /// <summary>
    /// Localizes a mail's sender, title or text if it is a text id, as in the starter mails: the server does not know the player's
    /// language. Any other text is shown as it was sent.
    /// </summary>
    public static string Of(string sent) =>
        sent.StartsWith(TextIdPrefix, StringComparison.Ordinal) && LocalizationUtils.GetLocalizedText(sent) is { Length: > 0 } text
            ? text
            : sent;
}
