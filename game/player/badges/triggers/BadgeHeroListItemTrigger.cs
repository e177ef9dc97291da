namespace Hotfix.Game.Modules;

/// <summary>An almanac waits to be read.</summary>
public sealed class BadgeHeroListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.HeroExpBookChange];

    protected override int GetValue() => GetModule<ExpBookModule>().IsBadgeShow() ? 1 : 0;
}
