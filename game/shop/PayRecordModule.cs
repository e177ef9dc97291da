namespace Hotfix.Game.Modules;

/// <summary>Counts no purchases yet.</summary>
public sealed class PayRecordModule : ModuleBase
{
    public void IncPurchasedCount(int shopType, int giftId) { }
}
