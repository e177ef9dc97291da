namespace Hotfix.Game.Common.EventContexts;

/// <summary>The numbers of all, unread and unreceived mails: first in the whole mailbox, then among the fully loaded ones.</summary>
public sealed record MailStateChangeContext(
    int MailCount,
    int NeedReadMailCount,
    int NeedRecvMailCount,
    int SaveMailCount,
    int NeedReadSaveMailCount,
    int NeedRecvSaveMailCount
);
