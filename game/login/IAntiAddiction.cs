namespace Hotfix.Game.Sdk;

/// <summary>Some countries want to know how old a player is, and how long children play.</summary>
public interface IAntiAddiction
{
    /// <summary>Whoever just signed in may play only after <see cref="AntiAddictionErrorCode.LoginSuccess"/>.</summary>
    Task<AntiAddictionStartupResult> StartUp(string userId);
    int RemainingTimesInSeconds();

    /// <summary>The player's time runs.</summary>
    void EnterGame();
    void LeaveGame();
}
