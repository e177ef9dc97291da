namespace Game;

/// <summary>What came of starting the server that comes with the program.</summary>
/// <param name="Address">Empty when it does not run.</param>
/// <param name="NoticeTextId">What the player must be told before the game goes on or ends; a text of the start scene.</param>
public sealed record OwnServerStart(string Address, string? NoticeTextId = null);
