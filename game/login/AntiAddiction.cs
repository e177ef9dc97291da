using Platform;

namespace Hotfix.Game.Sdk;

public sealed class AntiAddiction : IAntiAddiction
{
    private readonly IAgeCheck _kit;

    /// <summary>Completed by the next message or exception of the age check.</summary>
    private TaskCompletionSource<AntiAddictionStartupResult>? _source;

    public AntiAddiction(IAgeCheck kit, string clientId)
    {
        _kit = kit;
        kit.Start(clientId, OnMessage, OnException);
    }

    public Task<AntiAddictionStartupResult> StartUp(string userId)
    {
        if (_source != null)
            return Task.FromResult(new AntiAddictionStartupResult(AntiAddictionErrorCode.DuplicatedCall));
        var source = _source = new();
        _kit.Check(userId, comesFromPlatform: GameApp.Instance().GetGameConfig().channel == ChannelDef.TapTap);
        return source.Task;
    }

    public int RemainingTimesInSeconds() => _kit.RemainingSeconds;

    public void EnterGame()
    {
        Logger.Info(LogTagDef.SDK, "AntiAddiction::EnterGame");
        _kit.EnterGame();
    }

    public void LeaveGame()
    {
        Logger.Info(LogTagDef.SDK, "AntiAddiction::LeaveGame");
        _kit.LeaveGame();
    }

    private void OnMessage(AgeCheckAnswer answer)
    {
        Logger.Info(LogTagDef.SDK, "AntiAddiction::HandleAsyncAntiAddictionMsg - data: {0}", answer);
        Complete(answer.Code);
    }

    private void OnException(string message)
    {
        Logger.Error(LogTagDef.SDK, "AntiAddiction::HandleAsyncAntiAddictionMsgException - msg: {0}", message);
        Complete(AntiAddictionErrorCode.UnknownError);
    }

    private void Complete(int code)
    {
        var source = _source;
        _source = null;
        source?.SetResult(new(code));
    }
}
