namespace Hotfix.Game.Modules;

/// <summary>What the condition of a rating moment names: goods that are merged or built, or an area.</summary>
public enum PraiseType
{
    Merge = 1,
    Build = 2,
    UnLockArea = 3,
}
