namespace Hotfix.Game.Modules;

/// <summary>Offers no gifts yet.</summary>
public sealed class TimeLimitGiftModule : ModuleBase
{
    /// <summary>By id.</summary>
    public Dictionary<int, TimeLimitGiftObj> TimeLimitGiftDic { get; } = [];

    /// <summary>Those that have a button on the page.</summary>
    public List<int> ContentBtn { get; } = [];

    public Task OpenPowerGift() => Task.CompletedTask;

    public void GiftOver(int giftId) { }

    public void RemoveGift(int giftId) { }

    public void AddContentBtn(int giftId) { }
}
