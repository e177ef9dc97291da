namespace Hotfix.Game.Modules;

/// <summary>Is 1 while a reward of this activity can be claimed.</summary>
public sealed class BadgeActivityWindowTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int ActivityId => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.UpdateActivityProgress, EventIdDef.SceneLevelChange, EventIdDef.AfterEnterScene];

    protected override int GetValue() =>
        GetModule<ActivityModule>() is var activities
        && activities.ActDic.ContainsKey(ActivityId)
        && (activities.CheckCouldReceiver(ActivityId) || activities.HasGrowFundAward(ActivityId))
            ? 1
            : 0;
}
