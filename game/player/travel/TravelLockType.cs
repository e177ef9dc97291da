namespace Hotfix.Game.Modules;

/// <summary>The kind of lock on an island; the lock's condition names the area, festival or level.</summary>
public enum TravelLockType
{
    None = 0,
    DefUnlock = 1,
    AreaLock = 2,
    ActivityLock = 3,
    LevelLock = 4,
}
