using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The tasks of one theme, the points that they have earned, and the track of rewards for the points. Tasks or rewards may be missing.</summary>
public sealed class ThemeTaskContext(int themeTaskId)
{
    public int ThemeTaskId { get; } = themeTaskId;

    /// <summary>By task id.</summary>
    public Dictionary<int, ThemeTaskInfo> ThemeTaskInfos { get; } = [];
    public List<ThemeTaskRewardInfo> Rewards { get; } = [];
    public int Point { get; set; }

    /// <summary>Makes the rewards available that the points have reached.</summary>
    public void UnlockRewards()
    {
        foreach (var reward in Rewards)
            if (reward.State == TaskState.UnClaimable && reward.ThemeTaskAwardRecord.ActivityPoints <= Point)
                reward.State = TaskState.Available;
    }

    /// <summary>Restores the points and the tasks. Saved tasks that the table no longer has are skipped.</summary>
    public void SetDataByServerData(ThemeTask saved)
    {
        Point = saved.Point;
        foreach (var task in saved.TaskList)
        {
            if (!ThemeTaskInfos.TryGetValue(task.Id, out var info))
                continue;
            info.AddProgress(task.Progress);
            if (task.Status)
                info.State = TaskState.Received;
        }
    }

    /// <summary>Restores the rewards, after the points. A claimed reward is known by its points.</summary>
    public void SetRewardInfoByServerData(ThemeTask saved)
    {
        foreach (var reward in Rewards.Where(reward => saved.PointReward.Contains(reward.ThemeTaskAwardRecord.ActivityPoints)))
            reward.State = TaskState.Received;
        UnlockRewards();
    }

    public ThemeTask Export() =>
        new()
        {
            ThemeTaskId = ThemeTaskId,
            Point = Point,
            TaskList =
            {
                ThemeTaskInfos.Select(task => new Clientproto.Task
                {
                    Id = task.Key,
                    Progress = task.Value.Progress,
                    Status = task.Value.State == TaskState.Received,
                }),
            },
            PointReward =
            {
                Rewards.Where(reward => reward.State == TaskState.Received).Select(reward => reward.ThemeTaskAwardRecord.ActivityPoints),
            },
        };
}
