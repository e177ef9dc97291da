namespace Hotfix.Game.Modules;

/// <summary>Counts what waits in another scene: goods that were sent there, and the free gift of its shop.</summary>
public sealed class BadgeGotoListItemTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int SceneId => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.ShopInfoChange, EventIdDef.DropOtherSceneData, EventIdDef.AfterEnterScene];

    protected override int GetValue()
    {
        if (SceneId == GetModule<SceneModule>().CurrentSceneId)
            return 0;
        bool hasParcel = GetModule<BubbleModule>().GetBubbleDataBySceneId(SceneId).Any(bubble => bubble.IsOtherSceneFlag);
        return (hasParcel ? 1 : 0) + GetModule<ShopModule>().GetFreeGiftNum(SceneId, ShopType.SpecialCommodity);
    }
}
