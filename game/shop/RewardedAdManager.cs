/*
 * Answers every request for a video at once with 1, meaning no video, so no reward is earned here.
 */
namespace Hotfix.Game.Ad;

/// <summary>Has no videos yet.</summary>
public sealed class RewardedAdManager : ClientManager, IAdManager
{
    public override Task Activate() => Task.CompletedTask;

    public override Task Deactivate() => Task.CompletedTask;

    public void Init() { }

    public Task<int> ShowRewardedAd(CancellationToken token) => Task.FromResult(1);
}
