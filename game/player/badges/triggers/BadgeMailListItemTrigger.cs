namespace Hotfix.Game.Modules;

/// <summary>Counts the unread mails of the whole mailbox, not only those of the loaded pages.</summary>
public sealed class BadgeMailListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.MailStateChange];

    protected override int GetValue()
    {
        GetModule<MailModule>().GetMailListState(out int needRead, out _);
        return needRead;
    }
}
