namespace Hotfix.Game.UI.Popup;

/// <summary>The server time at which an item's wait ends, and the kind of video that shortens it.</summary>
public sealed record AdPopupV1Context(long EndTime, AdvertisingType AdType);
