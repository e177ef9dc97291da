using Platform;

namespace Game.IAP;

/// <summary>A purchase that the store holds until the game confirms it.</summary>
public sealed record IAPPurchaseData(Product Product, string Receipt);
