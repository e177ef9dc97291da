namespace Hotfix.Game.Modules;

/// <summary>Builds a badge for each activity.</summary>
public sealed class BTActivityWindowBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.ActivityWindow;

    protected override Type GetBadgeTriggerType() => typeof(BadgeActivityWindowTrigger);

    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.ActivityDataLoaded];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts() => ContextsOf(GetModule<ActivityModule>().ActDic.Keys);
}
