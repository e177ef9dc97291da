namespace Hotfix.Game.Modules;

/// <summary>How far a task or a reward has come.</summary>
public enum TaskState
{
    Received = 0,
    Available = 1,
    UnClaimable = 2,
}
