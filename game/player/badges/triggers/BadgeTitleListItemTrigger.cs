namespace Hotfix.Game.Modules;

/// <summary>Is 1 while this title can be activated.</summary>
public sealed class BadgeTitleListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int TitleNumber => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.ViceIslandTitleStateChange, EventIdDef.ViceIslandThemeActivate, EventIdDef.AfterEnterScene];

    protected override int GetValue() => GetModule<TitleModule>().CanShowBadge(TitleNumber) ? 1 : 0;
}
