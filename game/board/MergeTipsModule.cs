namespace Hotfix.Game.Modules;

/// <summary>Counts consecutive merges that waste items, and decides when to show the tip that five make two.</summary>
public sealed class MergeTipsModule : ModuleBase
{
    private const string BadMergeCountKey = "BadMergeCount",
        HasMergedFiveKey = "HasMergedFive";

    /// <summary>The lesson on merging fives.</summary>
    private const int MergeLesson = 3;

    private int _badMergeCount;

    private static int MaxBadMergeCount => FunctionUtils.GetIntValue(FunctionIdDef.MaxBadMergeCount);

    protected override void OnActivate() => LoadBadMergeCount();

    /// <summary>A new player starts at the cap, so the tip shows until his first merge of five.</summary>
    public void LoadBadMergeCount() => _badMergeCount = PlayerPrefsUtils.GetInt(BadMergeCountKey, MaxBadMergeCount);

    public void SaveBadMergeCount()
    {
        PlayerPrefsUtils.SetInt(BadMergeCountKey, _badMergeCount);
        PlayerPrefsUtils.Save();
    }

    /// <summary>Returns true when the count has reached its cap. Only then is it stored.</summary>
    public bool AddBadMergeCount()
    {
        _badMergeCount = Math.Min(_badMergeCount + 1, MaxBadMergeCount);
        bool isAtCap = _badMergeCount == MaxBadMergeCount;
        if (isAtCap)
            SaveBadMergeCount();
        return isAtCap;
    }

    public void ResetBadMergeCount()
    {
        _badMergeCount = 0;
        SaveBadMergeCount();
    }

    /// <summary>Counts a merge of this many items. A multiple of five resets the count.</summary>
    public void MergeCheck(int total)
    {
        if (total < MergeDef.MergeCount)
            return;
        if (total % MergeDef.BestMergeCount != 0)
        {
            AddBadMergeCount();
            return;
        }
        PlayerPrefsUtils.SetInt(HasMergedFiveKey, 1);
        ResetBadMergeCount();
    }

    public bool ShowMergeTips() => _badMergeCount >= MaxBadMergeCount && KnowsFives;

    /// <summary>Whether the player means to merge this many alike: five, or three until his first five.</summary>
    public bool IsWanted(int count) =>
        count % MergeDef.BestMergeCount == 0 || (count == MergeDef.MergeCount && !(KnowsFives && HasMergedFive));

    private static bool HasMergedFive => PlayerPrefsUtils.GetInt(HasMergedFiveKey) > 0;

    private static bool KnowsFives => GetModule<GuideModule>().GuideGroupIsComplete(MergeLesson);
}
