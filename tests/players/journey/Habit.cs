namespace Tests.Players.Journey;

/// <summary>What the player does before his usual chores.</summary>
internal enum Habit
{
    None,

    /// <summary>He does what "Show me" points at.</summary>
    Hints,

    /// <summary>On the first evening he fells every tree and opens every chest at once, shovels away his best items and lifts fog late.</summary>
    Contrary,
}
