namespace Hotfix.Common.Constant;

/// <summary>The size class of a merge: the number of full groups of five in it.</summary>
public enum SuperMergeType
{
    SuperMergeNone = 0,
    SuperMerge5 = 1,
    SuperMerge10 = 2,
    SuperMerge15 = 3,
    SuperMerge20 = 4,
    SuperMergeMax = SuperMerge20,
}
