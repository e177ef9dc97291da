namespace GameEngine;

/// <summary>
/// Marks a button that costs something and may appear where the player has just pressed another. People press again when nothing seems to
/// happen, so for two seconds a press at the same place does not reach it.
/// </summary>
public sealed class Deliberate : Component
{
    internal const double Pause = 2;
}
