namespace Hotfix.Game.Modules;

/// <summary>Builds a badge for each shop page of the current scene.</summary>
public sealed class BTShopTabBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.ShopWindowTab;

    protected override Type GetBadgeTriggerType() => typeof(BadgeShopTabTrigger);

    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.AfterEnterScene, EventIdDef.ShopInfoChange];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts()
    {
        int sceneId = GetModule<SceneModule>().CurrentSceneId;
        var pages = GetModule<ShopModule>().MainShopDic.GetValueOrDefault(sceneId) ?? [];
        return pages.Keys.Select(page => new BadgeBuilderContext(BadgeUtils.CombineBadgeId(GetParentBadgeId(), sceneId, page), page));
    }
}
