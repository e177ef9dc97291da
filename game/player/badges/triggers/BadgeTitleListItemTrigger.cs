namespace Hotfix.Game.Modules;

/// <summary>This title can be taken.</summary>
public sealed class BadgeTitleListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int TitleNumber => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.ViceIslandTitleStateChange, EventIdDef.ViceIslandThemeActivate, EventIdDef.AfterEnterScene];

    protected override int GetValue() => GetModule<TitleModule>().CanShowBadge(TitleNumber) ? 1 : 0;
}
