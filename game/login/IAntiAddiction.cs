namespace Hotfix.Game.Sdk;

/// <summary>The age check and play-time limit that some countries require.</summary>
public interface IAntiAddiction
{
    /// <summary>Checks a user who has just signed in. Only <see cref="AntiAddictionErrorCode.LoginSuccess"/> allows playing.</summary>
    Task<AntiAddictionStartupResult> StartUp(string userId);
    int RemainingTimesInSeconds();

    /// <summary>Starts counting play time.</summary>
    void EnterGame();
    void LeaveGame();
}
