namespace Hotfix.Game.Modules;

/// <summary>How long a tip arrow is shown.</summary>
public enum StayType
{
    /// <summary>Until the player has done what it suggests.</summary>
    Stay = 1,

    /// <summary>For three seconds, once.</summary>
    TreeSeconds = 2,
}
