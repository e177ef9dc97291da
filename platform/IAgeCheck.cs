namespace Platform;

/// <summary>Asks an authority whether, and how long, this player may play.</summary>
public interface IAgeCheck
{
    /// <summary>
    /// Every answer, including unrequested ones, goes to <paramref name="answered"/>; errors of the service go to
    /// <paramref name="failed"/>.
    /// </summary>
    void Start(string gameId, Action<AgeCheckAnswer> answered, Action<string> failed);
    void Check(string userId, bool comesFromPlatform);
    int RemainingSeconds { get; }
    void EnterGame();
    void LeaveGame();
}
