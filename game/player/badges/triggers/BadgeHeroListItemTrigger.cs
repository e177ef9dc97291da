namespace Hotfix.Game.Modules;

/// <summary>Is 1 while an experience book can be used.</summary>
public sealed class BadgeHeroListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.HeroExpBookChange];

    protected override int GetValue() => GetModule<ExpBookModule>().IsBadgeShow() ? 1 : 0;
}
