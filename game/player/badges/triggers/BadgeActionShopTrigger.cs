namespace Hotfix.Game.Modules;

/// <summary>Counts the free gifts in the power shop.</summary>
public sealed class BadgeActionShopTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.ManualShopInfoChange, EventIdDef.ManualShopUpdated, EventIdDef.AfterEnterScene, EventIdDef.ShowGuideArrowTips];

    protected override int GetValue() => GetModule<ManualShopModule>().GetFreeGiftNum();
}
