namespace Hotfix.Game.Sdk;

/// <summary>The results of the age check. The negative codes are the game's own.</summary>
public static class AntiAddictionErrorCode
{
    public const int LoginSuccess = 500;
    public const int UserLogout = 1000;
    public const int SwitchUser = 1001;
    public const int CurrentUserCannotPlay = 1030;
    public const int CurrentUserTimeLimited = 1050;
    public const int CloseOnRealNameCertification = 9002;
    public const int UnknownError = -1000;

    /// <summary>Another check still runs.</summary>
    public const int DuplicatedCall = -1001;
}
