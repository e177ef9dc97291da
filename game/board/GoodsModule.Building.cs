using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Starts, stops and completes the work on building sites, including those of exhausted mines.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Milliseconds until the counters show what a building gave.</summary>
    private const int BuildingGrantDelay = 2000;

    /// <summary>Starts the work unless it has started already. The caller has reserved the worker.</summary>
    public void StartBuild(GoodsEntity site)
    {
        if (site.GetLongProperty(GoodsPropertyType.StartWorkerTime) < 1)
            StartWork(site, GetBuildTime(site));
    }

    /// <summary>Starts the work on a festival site, which costs energy and needs no worker.</summary>
    public void StartActivityBuild(GoodsEntity site)
    {
        if (
            site.GetLongProperty(GoodsPropertyType.StartWorkerTime) < 1
            && TakeEnergy(site.GetIntProperty(GoodsPropertyType.RemoveWitheredPower))
        )
            StartWork(site, site.GetIntProperty(GoodsPropertyType.WorkTime));
    }

    /// <summary>True when the work has started and the site has not been completed. It does not look at the time.</summary>
    public bool CheckBuildComplete(GoodsEntity site) =>
        !site.GetBooleanProperty(GoodsPropertyType.WorkCompleted) && site.GetLongProperty(GoodsPropertyType.StartWorkerTime) > 0;

    public void BuildComplete(ulong entityId)
    {
        if (GetGoods(entityId) is { } site)
            BuildComplete(site);
    }

    public void BuildComplete(GoodsEntity site)
    {
        var building =
            site.GoodsType == GoodsTypeDef.MineralResBuilding ? MineralResourcesBuildComplete(site) : NormalBuildingComplete(site);
        if (building is null)
            return;
        GameEvents.Dispatch(EventIdDef.HandBookMergeAnimation, building);
        GameEvents.Dispatch(EventIdDef.GoodsBuildCompleted, new GoodsBuildCompleteEventContext(site.GoodsId, building.EntityId));
        if (GoodsUtils.GetGoodsConfig(building.GoodsId) is not { } row)
            return;
        _activityModule.CreateActivityElf(ActivityType.ActivityIsland, row.Activitybuild, building, 800);
        _activityModule.CreateActivityElf(ActivityType.Build, row.Activitybuild, building, 800);
    }

    /// <summary>Cancels running work without a refund. Returns false when no work is running.</summary>
    public bool StopFellingOrBuilding(GoodsEntity item)
    {
        if (
            item.GoodsType is not (GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding or GoodsTypeDef.ResourcesTree)
            || GetRemainingTime(item) >= 0
        )
            return false;
        item.SetLongProperty(GoodsPropertyType.StartWorkerTime, 0);
        ResetWorkTime(item);
        _sceneModule.WorkerCompleted(item.EntityId);
        return true;
    }

    /// <summary>Takes seconds off the work or growth time of an item, as the reward of a video.</summary>
    public void CutTime(GoodsEntity item, int seconds)
    {
        item.CorrectStart(ItemWait.StartOf(item));
        item.SetIntProperty(ItemWait.DurationOf(item), Math.Max(0, item.GetIntProperty(ItemWait.DurationOf(item)) - seconds));
    }

    /// <summary>Seconds since the end of the work; negative while it is running.</summary>
    public static long GetRemainingTime(GoodsEntity entity) =>
        ServerClock.Now - entity.GetLongProperty(GoodsPropertyType.StartWorkerTime) - entity.GetIntProperty(GoodsPropertyType.WorkTime);

    /// <summary>The entity id of the started site that will finish first, or 0.</summary>
    public ulong FilterBuildingTimeLeastEntity() =>
        FilterBuildingEntity().Where(entity => GoodsEntityContext.IsBuilding(entity.GoodsType)).MaxBy(GetRemainingTime)?.EntityId ?? 0;

    /// <summary>The started sites and the ad items whose timer is running.</summary>
    public List<GoodsEntity> FilterBuildingEntity() =>
        FilterGoods(entity =>
            (GoodsEntityContext.IsBuilding(entity.GoodsType) || entity.GoodsType == GoodsTypeDef.Advertise)
            && entity.GetLongProperty(GoodsPropertyType.StartWorkerTime) > 0
        );

    /// <summary>Offers one more of the new item by balloon, if its goods row asks for that.</summary>
    private void AppearTheBalloonPackage(GoodsEntity entity)
    {
        if (GoodsUtils.GetGoodsConfig(entity.GoodsId) is { MergeBuy: 1 })
            _balloonPackageModule.AddPackageToScene(entity.GoodsId, entity.Location);
    }

    private void StartWork(GoodsEntity site, int seconds)
    {
        site.SetIntProperty(GoodsPropertyType.WorkTime, seconds);
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        site.SetBooleanProperty(GoodsPropertyType.WorkCompleted, false);
        if (seconds < 1)
            BuildComplete(site);
    }

    private int GetBuildTime(GoodsEntity site) => Quicken(site.GetIntProperty(GoodsPropertyType.WorkTime), NpcAttributeType.Build);

    private GoodsEntity? NormalBuildingComplete(GoodsEntity site)
    {
        var building = ToBuilding(site);
        if (building is not null)
            AppearTheBalloonPackage(building);
        return building;
    }

    /// <summary>Replaces a mine's site with a mine of the site's star and stage.</summary>
    private GoodsEntity? MineralResourcesBuildComplete(GoodsEntity site)
    {
        int star = site.GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
            stage = site.GetIntProperty(GoodsPropertyType.MineralResourcesStage);
        if (ToBuilding(site) is not { } mine)
            return null;
        mine.UpdateMineralProperty(star, stage);
        if (GoodsUtils.GetMineralStarRecode(mine.GoodsId, star, stage) is { } row)
            mine.SetIntProperty(GoodsPropertyType.RemainingFellingTimes, row.MiningTimes);
        if (GoodsUtils.GetMineralBuildingRecord(site.GoodsId, star, stage) is { } rest)
            GrantExp(mine, rest.BuildExp, effectDelay: 300);
        return mine;
    }

    /// <summary>Replaces a site with its building. Returns null when the site was not started or is completed already.</summary>
    private GoodsEntity? ToBuilding(GoodsEntity site)
    {
        if (!CheckBuildComplete(site) || GetNextRow(site) is not { } row)
        {
            Logger.Warning(LogTagDef.View, "Cannot build");
            return null;
        }
        site.SetBooleanProperty(GoodsPropertyType.WorkCompleted, true);
        _goodsMap.Remove(site.Location, SizeOf(site));
        if (CreateGoodsEntity(row.Id, site.Location) is not { } building)
            return null;
        if (building.GoodsType == GoodsTypeDef.Castle)
            _castleOperationModule.AddCastleEntity(building.EntityId);
        var effect = new ResourceAddEventContext(BuildingEffectDelay);
        GoodsUtils.GetEntityResourceAddEventContexts(building, _sceneModule.CurrentSceneId, effect);
        _playerModule.AddPlayerResources(ResourceType.Gold, building.GetIntProperty(GoodsPropertyType.Gold), BuildingGrantDelay, true);
        _sceneModule.AddSceneResources(
            ResourceType.Exp,
            building.GetIntProperty(GoodsPropertyType.Exp),
            BuildingGrantDelay,
            _sceneModule.CurrentScene,
            true
        );
        Entities.DestroyEntity(site);
        GameEvents.Dispatch(EventIdDef.GoodsViewRemove, new GoodsViewRemoveContext(site.Location, [site.EntityId]));
        ShowGoods([building.EntityId], playAppearAnim: true);
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
        _sceneModule.WorkerCompleted(site.EntityId);
        GameEvents.Dispatch(EventIdDef.BuildingComplete, building);
        return building;
    }

    /// <summary>Restores the work time from the tables, which discards any bonus.</summary>
    private static void ResetWorkTime(GoodsEntity item) =>
        item.SetIntProperty(
            GoodsPropertyType.WorkTime,
            item.GoodsType switch
            {
                GoodsTypeDef.MineralResBuilding => GoodsUtils
                    .GetMineralBuildingRecord(
                        item.GoodsId,
                        item.GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
                        item.GetIntProperty(GoodsPropertyType.MineralResourcesStage)
                    )
                    ?.Time
                    ?? 0,
                GoodsTypeDef.GrayBuilding => GoodsUtils.GetGoodsConfig(item.GoodsId)?.MergeTime ?? 0,
                GoodsTypeDef.ResourcesTree => GetTreeRow(item)?.Time ?? 0,
                _ => 0,
            }
        );
}
