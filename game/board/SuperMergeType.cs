namespace Hotfix.Common.Constant;

/// <summary>How many full fives went into a merge.</summary>
public enum SuperMergeType
{
    SuperMergeNone = 0,
    SuperMerge5 = 1,
    SuperMerge10 = 2,
    SuperMerge15 = 3,
    SuperMerge20 = 4,
    SuperMergeMax = SuperMerge20,
}
