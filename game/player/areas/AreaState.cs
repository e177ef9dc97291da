namespace Hotfix.Game.Modules;

/// <summary>An area never goes back to an earlier state. The numbers are saved.</summary>
public enum AreaState
{
    /// <summary>Open.</summary>
    Activated = 0,

    /// <summary>Below the fog, with nothing on it yet.</summary>
    Locked = 1,

    /// <summary>Its items can be seen, but it waits for its light.</summary>
    Unactivated = 2,
}
