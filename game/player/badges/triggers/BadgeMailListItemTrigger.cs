namespace Hotfix.Game.Modules;

/// <summary>Unread letters. It counts the whole mailbox, not only the pages that are loaded.</summary>
public sealed class BadgeMailListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.MailStateChange];

    protected override int GetValue()
    {
        GetModule<MailModule>().GetMailListState(out int needRead, out _);
        return needRead;
    }
}
