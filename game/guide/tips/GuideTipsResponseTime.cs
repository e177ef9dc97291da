namespace Hotfix.Game.Modules;

/// <summary>What the player has just run short of.</summary>
public enum GuideTipsResponseTime
{
    PhysicalNoEnough = 1,
    WorkerNoEnough = 2,
}
