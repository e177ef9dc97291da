namespace Hotfix.Game.Modules;

/// <summary>Sells nothing yet.</summary>
public sealed class PayModule : ModuleBase
{
    /// <summary>A purchase that the store was paid for.</summary>
    public sealed record OrderContext(
        string OrderId,
        string TransactionID,
        string Receipt,
        int PayId,
        int GiftId = 0,
        string ProductId = ""
    );
}
