using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>One task of a theme: to merge so many of one goods.</summary>
public sealed class ThemeTaskInfo(ViceIsland_ThemeTask_Record config)
{
    public ViceIsland_ThemeTask_Record ThemeTaskConfig { get; } = config;
    public int Progress { get; private set; }
    public TaskState State { get; set; } = TaskState.UnClaimable;

    /// <summary>Adds progress up to the goal, at which the task becomes claimable.</summary>
    public void AddProgress(int count)
    {
        Progress = Math.Min(Progress + count, ThemeTaskConfig.Quantity);
        State = Progress >= ThemeTaskConfig.Quantity ? TaskState.Available : TaskState.UnClaimable;
    }
}
