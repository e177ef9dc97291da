namespace Hotfix.Game.UI.Popup;

/// <summary>What an item waits for: until when, by the server's clock, and which videos shorten it.</summary>
public sealed record AdPopupV1Context(long EndTime, AdvertisingType AdType);
