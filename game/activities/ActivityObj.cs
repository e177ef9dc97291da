namespace Hotfix.Game.Modules;

/// <summary>A festival.</summary>
public sealed class ActivityObj
{
    public int ActivityId { get; init; }
    public ActivityType ActType { get; init; }
    public ActivityStateType State { get; set; }
}
