namespace Hotfix.Game.Modules;

/// <summary>What opens the way to an island; its condition says which area, festival or level.</summary>
public enum TravelLockType
{
    None = 0,
    DefUnlock = 1,
    AreaLock = 2,
    ActivityLock = 3,
    LevelLock = 4,
}
