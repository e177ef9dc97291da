namespace Hotfix.Game.UI.Shop;

/// <summary>An offer with a duration in seconds, a price in cents and bonus diamonds.</summary>
public sealed record TimedOffer(int GiftId, int PayId, int Price, int Time, int Diamond);
