namespace Hotfix.Game.Objects.Goods;

/// <summary>A building site. Nobody builds there yet.</summary>
public class BuildableGoods : GoodsView
{
    /// <summary>A craftsman comes and takes so many seconds off the time.</summary>
    public Task CraftsmenWorkingStart(int reduceTimes) => Task.CompletedTask;
    public void CraftsmenWorkingComplete() { }

    /// <summary>Offers to finish now.</summary>
    public Task RefreshPaymentStatus() => Task.CompletedTask;

    /// <summary>It was finished while nobody looked.</summary>
    public void CompletedImmediately() { }
}
