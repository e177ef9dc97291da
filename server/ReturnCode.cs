namespace LocalServer;

/// <summary>The game has a text for each of them in its table of errors.</summary>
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
