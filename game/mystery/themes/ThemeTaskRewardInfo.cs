using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>One stage of the reward track of a theme.</summary>
public sealed class ThemeTaskRewardInfo(ViceIsland_ThemeTaskAward_Record record)
{
    public ViceIsland_ThemeTaskAward_Record ThemeTaskAwardRecord { get; } = record;
    public TaskState State { get; set; } = TaskState.UnClaimable;
}
