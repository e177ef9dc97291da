namespace Hotfix.Game.Modules;

/// <summary>An area never goes back to an earlier state. The numbers are saved.</summary>
public enum AreaState
{
    /// <summary>The area is open.</summary>
    Activated = 0,

    /// <summary>The area is under the fog and has no items yet.</summary>
    Locked = 1,

    /// <summary>The area's items are visible but locked until it is opened.</summary>
    Unactivated = 2,
}
