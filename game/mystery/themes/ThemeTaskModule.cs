/*
 * Holds the tasks, points and rewards of the themes in one dictionary, which the views read and
 * change through this module. OnEnterGame builds it from the tables, lays the saved data over it
 * and registers a merge trigger for each task. A merge adds progress in OnMerge; a task claim
 * calls AddPoint, SetThemeTaskInfo and SetAllRewardState in that order, and a reward claim calls
 * SetAwardState. State changes raise ChangeThemeTaskState, on which the badge updates its red dot.
 * Save exports the whole dictionary.
 */
using System.Numerics;
using Clientproto;
using GameEngine;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Mystery;
using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>The theme tasks of Murmur Isle: merges there complete tasks, claimed tasks give points, and points unlock rewards.</summary>
public sealed class ThemeTaskModule : MysteryModule
{
    /// <summary>The width of one reward on the track.</summary>
    private const float RewardItemWidth = 128.21f;

    /// <summary>
    /// By theme task id. Task rows, reward rows and saved data can each create an entry; methods
    /// that use the indexer throw for an id found in none of them.
    /// </summary>
    private readonly Dictionary<int, ThemeTaskContext> _themeTasks = [];

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnEnterGame(IEvent e)
    {
        if (GetLoadedRecord(e) is not { } record)
            return;
        // The tables must come before the save, because restoring only updates tasks and rewards
        // that already exist.
        SetInitThemeTasks();
        SetInitRewardInfo();
        foreach (var (themeTaskId, saved) in record.ThemeTaskInfo)
        {
            var theme = GetOrAddTheme(themeTaskId);
            theme.SetDataByServerData(saved);
            // With 40 points and rewards at 10, 30 and 60, of which the first was claimed, the
            // states become Received, Available and UnClaimable.
            theme.SetRewardInfoByServerData(saved);
        }
        // Claimed tasks are registered as well; OnMerge drops their triggers at the next matching
        // merge.
        foreach (var task in _themeTasks.Values.SelectMany(theme => theme.ThemeTaskInfos.Values))
            RegisterTask(task);
    }

    [Event(SysEventIdDef.ArtworkClick)]
    public Task OnArtworkClick(IEvent e) =>
        e.TryGetContext(out int themeTaskId) ? CreateTopView<ThemeIslandDialog>(themeTaskId) : Task.CompletedTask;

    public ThemeTaskContext GetThemeTaskInfos(int themeTaskId) => _themeTasks[themeTaskId];

    /// <summary>
    /// Searches theme by theme, as the caller knows only the task id; null if no theme has it.
    /// </summary>
    public ThemeTaskInfo? GetThemeTaskInfo(int id) =>
        _themeTasks.Values.Select(theme => theme.ThemeTaskInfos.GetValueOrDefault(id)).FirstOrDefault(task => task != null);

    public List<ThemeTaskInfo> GetSortThemeTaskInfo(int themeTaskId, out int point)
    {
        point = _themeTasks[themeTaskId].Point;
        return SortThemeTaskInfo(themeTaskId);
    }

    /// <summary>
    /// Returns the module's own list, not a copy, so the dialog sees a state set by SetAwardState,
    /// and an index taken from the list fits there.
    /// </summary>
    public List<ThemeTaskRewardInfo> GetAwardList(int themeTaskId) => _themeTasks[themeTaskId].Rewards;

    /// <summary>Whether a task or a reward of the theme can be claimed.</summary>
    public bool CheckHasAvailableTask(int themeTaskId) =>
        _themeTasks.TryGetValue(themeTaskId, out var theme)
        && (
            theme.ThemeTaskInfos.Values.Any(task => task.State == TaskState.Available)
            || theme.Rewards.Exists(reward => reward.State == TaskState.Available)
        );

    public void SetThemeTaskInfo(int id, int themeTaskId, TaskState state)
    {
        // An unknown theme or task is ignored and raises no event.
        if (_themeTasks.GetValueOrDefault(themeTaskId)?.ThemeTaskInfos.GetValueOrDefault(id) is not { } task)
            return;
        task.State = state;
        GameEvents.Dispatch(EventIdDef.ChangeThemeTaskState);
    }

    /// <summary>
    /// Neither unlocks rewards nor raises an event, so SetAllRewardState has to follow.
    /// </summary>
    public void AddPoint(int themeTaskId, int count) => _themeTasks[themeTaskId].Point += count;

    /// <summary>Makes the rewards available that the theme's points have reached.</summary>
    public void SetAllRewardState(int themeTaskId)
    {
        _themeTasks[themeTaskId].UnlockRewards();
        GameEvents.Dispatch(EventIdDef.ChangeThemeTaskState);
    }

    public void SetAwardState(int themeTaskId, int index, TaskState state)
    {
        GetAwardList(themeTaskId)[index].State = state;
        GameEvents.Dispatch(EventIdDef.ChangeThemeTaskState);
    }

    public static RewardTypeDef GetRewardType(string rewardString, out int count, out int id)
    {
        (var type, id, count) = RewardUtils.ParseItemString(rewardString);
        return type;
    }

    /// <summary>
    /// Grants one reward. Resources fly from <paramref name="pos"/>. For goods, <paramref name="ids"/> is all that the bubble is to hold: it
    /// holds them at once, so that no upload misses them, and shows them when their icon has landed.
    /// </summary>
    public void AddResourceAndPlayAnimation(
        Vector3 pos,
        Vector3 bubblePos,
        RewardTypeDef type,
        int count,
        out ulong bubbleId,
        List<int> ids,
        bool isCreateBubble,
        ulong existBubbleId
    )
    {
        bubbleId = existBubbleId;
        switch (type)
        {
            // The guarded case must stand before the plain one, which would otherwise take goods
            // without a bubble too.
            case RewardTypeDef.Goods when isCreateBubble:
                bubbleId = GetModule<BubbleModule>().CreateBubbleToUI(ids, bubblePos, (int)EventIdDef.UIMaterialAddComplete);
                break;
            case RewardTypeDef.Goods:
                GetModule<BubbleModule>().ResetBubbleData(bubbleId, ids);
                break;
            case RewardTypeDef.Diamond or RewardTypeDef.Gold or RewardTypeDef.Power:
                var resource = RewardUtils.GetResourceTypeByRewardType(type);
                // The purse is credited here at once; the effect after it only shows the gain.
                Purse.Add(resource, count, delay: 0);
                PlayNotGoodsAnimation(resource, pos, count);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    /// <summary>
    /// The target comes before the start here, the reverse of the event's order. Both are vectors,
    /// so the compiler would not notice a swap.
    /// </summary>
    public static void PlayGoodsAnimation(Vector3 bubblePos, Vector3 startPos, int goodsId) =>
        GameEvents.Dispatch(EventIdDef.UIMaterialAdd, new UIMaterialAddEventContext(startPos, bubblePos, goodsId, BubbleFromPart.Common));

    /// <summary>Scrolls the track to the first reward that can be claimed, but no further than half of it.</summary>
    public void SetRewardContentPos(RectTransform content, int themeTaskId)
    {
        if (_themeTasks.GetValueOrDefault(themeTaskId) is not { Rewards: { Count: > 0 } rewards })
            return;
        // With 8 rewards the cap is index 3: if the first claimable one is at 5, the track moves
        // to 3 * -128.21 = -384.63. FindIndex gives -1 when none is claimable, and a single reward
        // gives a cap of -1; the Max below turns both into the start of the track.
        int index = Math.Min(rewards.FindIndex(reward => reward.State == TaskState.Available), rewards.Count / 2 - 1);
        content.AnchoredPosition = content.AnchoredPosition with { X = Math.Max(0, index) * -RewardItemWidth };
    }

    public Dictionary<int, ThemeTask> GetThemeTaskData() => _themeTasks.ToDictionary(theme => theme.Key, theme => theme.Value.Export());

    protected override void Save(ViceIsland record)
    {
        // Entries of the last save must go first, or their keys would meet the same ones in Add.
        record.ThemeTaskInfo.Clear();
        record.ThemeTaskInfo.Add(GetThemeTaskData());
    }

    /// <summary>Tasks that can be claimed, the last one first; then those in progress; then the claimed ones.</summary>
    private List<ThemeTaskInfo> SortThemeTaskInfo(int themeTaskId)
    {
        // A lookup keeps the order within each state and gives an empty sequence for a state that
        // no task has, so no group needs a check.
        var tasks = _themeTasks[themeTaskId].ThemeTaskInfos.Values.ToLookup(task => task.State);
        return [.. tasks[TaskState.Available].Reverse(), .. tasks[TaskState.UnClaimable], .. tasks[TaskState.Received]];
    }

    /// <summary>
    /// TryAdd keeps the task that is already there, so a second row with the same id has no effect.
    /// </summary>
    private void SetInitThemeTasks() =>
        GameTables.Reader.TraverseAllRecord<ViceIsland_ThemeTask_Record>(row =>
            GetOrAddTheme(row.ThemeTaskID).ThemeTaskInfos.TryAdd(row.Id, new(row))
        );

    private void SetInitRewardInfo() =>
        GameTables.Reader.TraverseAllRecord<ViceIsland_ThemeTaskAward_Record>(row => GetOrAddTheme(row.ThemeTaskID).Rewards.Add(new(row)));

    private static void PlayNotGoodsAnimation(ResourceType type, Vector3 pos, int count) =>
        GameEvents.Dispatch(EventIdDef.UIPlayEffect, new UIPlayEffectEventContext(pos, 0) { ResourcesContexts = { new(type, count) } });

    private ThemeTaskContext GetOrAddTheme(int themeTaskId) =>
        _themeTasks.TryGetValue(themeTaskId, out var theme) ? theme : _themeTasks[themeTaskId] = new(themeTaskId);

    /// <summary>
    /// The handler captures the task itself, so a merge needs no search for it.
    /// </summary>
    private static void RegisterTask(ThemeTaskInfo task) =>
        GetModule<UniversalTriggerModule>()
            .AddTrigger(TriggerTypeDef.MergeGoods, new UTAMergeGoods(task.ThemeTaskConfig.Condition), trigger => OnMerge(trigger, task));

    private static void OnMerge(IUniversalTrigger trigger, ThemeTaskInfo task)
    {
        // This test must come before AddProgress, which sets the state anew from the progress: a
        // claimed task at 5 of 5 would become Available and could be claimed again.
        if (task.State == TaskState.Received)
            GetModule<UniversalTriggerModule>().RemoveTrigger(trigger);
        else if (IsOnMystery && trigger.GetResult<UTRMergeGoods>() is { } merge)
        {
            // Only merges on the isle count. At 4 of 5 a merge of 3 ends at 5 and makes the task
            // claimable; further merges leave it so.
            task.AddProgress(merge.Count);
            GameEvents.Dispatch(EventIdDef.ChangeThemeTaskState);
        }
    }
}
