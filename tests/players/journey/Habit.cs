namespace Tests.Players.Journey;

/// <summary>What the player does before his usual chores.</summary>
internal enum Habit
{
    None,

    /// <summary>He does what "Show me" points at.</summary>
    Hints,

    /// <summary>He fells every tree and opens every chest at once, shovels away the best that he has, and lifts fog late.</summary>
    Contrary,
}
