namespace Hotfix.Game.Modules;

/// <summary>Free gifts in the tea shop.</summary>
public sealed class BadgeActionShopTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.ManualShopInfoChange, EventIdDef.ManualShopUpdated, EventIdDef.AfterEnterScene, EventIdDef.ShowGuideArrowTips];

    protected override int GetValue() => GetModule<ManualShopModule>().GetFreeGiftNum();
}
