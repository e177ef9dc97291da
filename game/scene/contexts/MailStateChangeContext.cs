namespace Hotfix.Game.Scenes.Board;

/// <summary>The mails: all, unread ones and those with presents, in the short list and in the one that the window has loaded.</summary>
public sealed record MailStateChangeContext(
    int MailCount,
    int NeedReadMailCount,
    int NeedRecvMailCount,
    int SaveMailCount,
    int NeedReadSaveMailCount,
    int NeedRecvSaveMailCount
);
