namespace Hotfix.Common.Constant;

public static class MergeDef
{
    public const int MergeCount = 3;

    /// <summary>The size of the group that yields two results.</summary>
    public const int BestMergeCount = 5;

    public static readonly TimeSpan MergePreviewDelay = TimeSpan.FromMilliseconds(500);

    public static readonly IReadOnlyDictionary<SuperMergeType, string> SuperMergeImages = new Dictionary<SuperMergeType, string>
    {
        [SuperMergeType.SuperMerge5] = "GoodSuperMerge5.png",
        [SuperMergeType.SuperMerge10] = "GoodSuperMerge10.png",
        [SuperMergeType.SuperMerge15] = "GoodSuperMerge15.png",
        [SuperMergeType.SuperMerge20] = "GoodSuperMerge20.png",
    };
}
