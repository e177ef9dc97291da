namespace Game;

/// <summary>The result of starting the built-in server.</summary>
/// <param name="Address">Empty when the server did not start.</param>
/// <param name="NoticeTextId">The id of a bootstrap text that the player must read before the game continues or quits.</param>
public sealed record OwnServerStart(string Address, string? NoticeTextId = null);
