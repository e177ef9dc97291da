namespace Hotfix.Game.Modules;

/// <summary>Builds a badge for each title.</summary>
public sealed class BTTitleTabBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.TitleListItem;

    protected override Type GetBadgeTriggerType() => typeof(BadgeTitleListItemTrigger);

    protected override EventIdDef[] GetInterestEvents() => [];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts() => ContextsOf(GetModule<TitleModule>().GetAllTitles());
}
