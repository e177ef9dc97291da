namespace Hotfix.Game.Modules;

/// <summary>A free gift on this page of the shop of the island on screen.</summary>
public sealed class BadgeShopTabTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private ShopType Page => GetContext<ShopType>();

    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.ShopInfoChange];

    protected override int GetValue()
    {
        var shop = GetModule<ShopModule>();
        int sceneId = GetModule<SceneModule>().CurrentSceneId;
        return shop.MainShopDic.ContainsKey(sceneId) ? shop.GetFreeGiftNum(sceneId, Page) : 0;
    }
}
