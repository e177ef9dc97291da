namespace Hotfix.Game.Modules;

/// <summary>Counts the free gifts on this shop page of the current scene.</summary>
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
