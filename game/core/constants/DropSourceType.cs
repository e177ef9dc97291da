namespace Hotfix.Common.Constant;

/// <summary>Where drops come from; each source has a column of its own in the tables that follow the player's progress.</summary>
public enum DropSourceType
{
    UnKnow = 0,
    Box = 1,
    ResourcesTree = 2,
    HeroBox = 3,
    CropsPackage = 4,
}
