namespace Hotfix.Game.Modules;

/// <summary>A prize of this festival waits.</summary>
public sealed class BadgeActivityWindowTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int ActivityId => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.UpdateActivityProgress];

    protected override int GetValue() =>
        GetModule<ActivityModule>() is var activities
        && activities.ActDic.ContainsKey(ActivityId)
        && activities.CheckCouldReceiver(ActivityId)
            ? 1
            : 0;
}
