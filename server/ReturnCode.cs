namespace LocalServer;

/// <summary>The codes of replies. The game's error table has a text for each.</summary>
internal enum ReturnCode
{
    Success = 0,
    Failed = 1,
    SessionError = 23003,
    NameRefused = 30001,
    CodeRefused = 30002,
    LetterGone = 30003,
    OrderUnknown = 30004,
    NotSaved = 30005,
}
