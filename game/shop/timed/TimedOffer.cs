namespace Hotfix.Game.UI.Shop;

/// <summary>Something that lasts so many seconds, with a price in cents and diamonds on top.</summary>
public sealed record TimedOffer(int GiftId, int PayId, int Price, int Time, int Diamond);
