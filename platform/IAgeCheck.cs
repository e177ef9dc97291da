namespace Platform;

/// <summary>Asks an authority whether, and how long, this player may play.</summary>
public interface IAgeCheck
{
    /// <summary>Every answer, also one that nobody waits for, comes to <paramref name="answered"/>; a fault of the service to <paramref name="failed"/>.</summary>
    void Start(string gameId, Action<AgeCheckAnswer> answered, Action<string> failed);
    void Check(string userId, bool comesFromPlatform);
    int RemainingSeconds { get; }
    void EnterGame();
    void LeaveGame();
}
