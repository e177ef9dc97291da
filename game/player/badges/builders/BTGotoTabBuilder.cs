namespace Hotfix.Game.Modules;

/// <summary>Builds a badge for each of the two permanent scenes.</summary>
public sealed class BTGotoTabBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.GotoListItem;

    protected override Type GetBadgeTriggerType() => typeof(BadgeGotoListItemTrigger);

    protected override EventIdDef[] GetInterestEvents() => [];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts() => ContextsOf([SceneDef.MainSceneId, SceneDef.MysterySceneId]);
}
