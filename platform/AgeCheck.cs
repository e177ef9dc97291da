namespace Platform;

/// <summary>The desktop's age check, which admits every player at once and without a time limit.</summary>
public sealed class AgeCheck : IAgeCheck
{
    private const int Welcome = 500;
    private Action<AgeCheckAnswer>? _answered;

    public int RemainingSeconds => int.MaxValue;

    public void Start(string gameId, Action<AgeCheckAnswer> answered, Action<string> failed) => _answered = answered;

    public void Check(string userId, bool comesFromPlatform) => _answered?.Invoke(new(Welcome, "{}"));

    public void EnterGame() { }

    public void LeaveGame() { }
}
