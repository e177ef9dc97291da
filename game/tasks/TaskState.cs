namespace Hotfix.Game.Modules;

public enum TaskState
{
    /// <summary>Done, and the reward is paid.</summary>
    Received = 0,

    /// <summary>Done; the reward waits to be claimed. Main tasks pay at once and skip this state.</summary>
    Available = 1,

    /// <summary>In progress.</summary>
    UnClaimable = 2,
}
