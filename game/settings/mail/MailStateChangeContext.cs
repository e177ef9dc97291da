namespace Hotfix.Game.Common.EventContexts;

/// <summary>How many letters there are, are unread and have not been received: first in the whole mailbox, then among those loaded in full.</summary>
public sealed record MailStateChangeContext(
    int MailCount,
    int NeedReadMailCount,
    int NeedRecvMailCount,
    int SaveMailCount,
    int NeedReadSaveMailCount,
    int NeedRecvSaveMailCount
);
