namespace Hotfix.Game.Modules;

/// <summary>Counts merges that waste items. Who makes many of them is told how five make two.</summary>
public sealed class MergeTipsModule : ModuleBase
{
    private const string BadMergeCountKey = "BadMergeCount";

    /// <summary>The lesson on merging fives.</summary>
    private const int MergeLesson = 3;

    private int _badMergeCount;

    private static int MaxBadMergeCount => FunctionUtils.GetIntValue(FunctionIdDef.MaxBadMergeCount);

    /// <summary>At first the player needs the tip.</summary>
    protected override void OnActivate() => _badMergeCount = PlayerPrefsUtils.GetInt(BadMergeCountKey, MaxBadMergeCount);

    /// <summary>One merge of full fives ends the row of bad ones.</summary>
    public void MergeCheck(int total)
    {
        _badMergeCount = total % MergeDef.BestMergeCount == 0 ? 0 : Math.Min(_badMergeCount + 1, MaxBadMergeCount);
        PlayerPrefsUtils.SetInt(BadMergeCountKey, _badMergeCount);
    }

    public bool ShowMergeTips() => _badMergeCount >= MaxBadMergeCount && GetModule<GuideModule>().GuideGroupIsComplete(MergeLesson);
}
