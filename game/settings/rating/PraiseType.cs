namespace Hotfix.Game.Modules;

/// <summary>What the condition of a comment row refers to: goods that are merged or built, or an area.</summary>
public enum PraiseType
{
    Merge = 1,
    Build = 2,
    UnLockArea = 3,
}
