namespace Hotfix.Game.Modules;

/// <summary>
/// Four palace pieces turn a foundation into the site of a castle. A castle turns energy into goods at intervals, and gains levels by
/// devouring buildings.
/// </summary>
public sealed partial class GoodsModule
{
    public const int FoundationPlaces = 4;

    /// <summary>Seconds for which a round of work keeps a worker busy.</summary>
    public const int CastleWorkTime = 3;

    /// <summary>Whether a piece for the foundation lies on the board.</summary>
    public bool SceneContainerCastleFormula(GoodsEntity foundation) =>
        GoodsUtils.GetGoodsConfig(foundation.GoodsId) is { } row && FilterByGoodsId(row.ResourceId).Count > 0;

    /// <summary>The entity id of a foundation with room for the item, else of a castle that can devour it, else 0.</summary>
    public ulong FindBuildingToCastleEntity(GoodsEntity building) =>
        FindBuildingCastleFoundation(building) is > 0 and var foundation ? foundation : FilterCastleToDevouredGoods(building.EntityId);

    public ulong FindBuildingCastleFoundation(GoodsEntity building) =>
        FilterGoods(entity => TakesPiece(entity, building)).FirstOrDefault()?.EntityId ?? 0;

    public ulong FilterCastleToDevouredGoods(ulong movedEntityId) =>
        _castleOperationModule.GetAllCastle().FirstOrDefault(castleId => BuildingIsCanDevoured(castleId, movedEntityId));

    public bool BuildingIsCanDevoured(ulong castleId, ulong goodsEntityId) =>
        GetGoods(castleId) is { } castle
        && GetGoods(goodsEntityId) is { } item
        && (
            item.GoodsType == GoodsTypeDef.CastleExp || GoodsUtils.GetGoodsConfig(item.GoodsId) is { } row && row.CastleId == castle.GoodsId
        );

    /// <summary>Whether a castle stands on the cell and can devour the item.</summary>
    public bool CheckCastleCanDevourEntity(ulong movedEntityId, Cell cell) =>
        GetGoodsOn(cell) is { GoodsType: GoodsTypeDef.Castle, State: GoodsState.Normal } castle
        && BuildingIsCanDevoured(castle.EntityId, movedEntityId);

    /// <summary>Whether the item is a piece for the foundation on a cell.</summary>
    public bool CheckOnDragEntityCanBuildFoundation(ulong movedEntityId, Cell cell) =>
        GetGoodsOn(cell) is { } foundation && GetGoods(movedEntityId) is { } item && TakesPiece(foundation, item);

    /// <summary>
    /// Gives the item to the foundation or castle that it has flown to. Returns false when that refuses; the item then stays on the board.
    /// </summary>
    public bool PalaceMoveToFoundation(GoodsEntity item, ulong targetEntityId) =>
        !IsGone(item) && (BuildingPalaceToFoundation(item, targetEntityId) || CastleDevourBuilding(item.EntityId, targetEntityId));

    /// <summary>Experience beyond the highest level is lost.</summary>
    public bool CastleAddExp(ulong castleId, int add)
    {
        if (GetGoods(castleId) is not { } castle || CastleUtils.GetCastleLevelConfig(castle) is not { } row)
            return false;
        int oldLevel = CastleUtils.GetLevel(castle),
            level = oldLevel;
        if (level >= row.StageMax)
            return true;
        int exp = castle.GetIntProperty(GoodsPropertyType.CastleExp) + add;
        while (exp >= row.Stageexe && level < row.StageMax)
        {
            level++;
            // The top level needs no experience, so its bar is shown full.
            if (level >= row.StageMax || CastleUtils.GetCastleLevelConfig(castle.GoodsId, level) is not { } next)
            {
                exp = row.Stageexe;
                break;
            }
            exp -= row.Stageexe;
            row = next;
        }
        castle.SetIntProperty(GoodsPropertyType.CastleLevel, level);
        castle.SetIntProperty(GoodsPropertyType.CastleExp, exp);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, castleId);
        if (level > oldLevel)
            GameEvents.Dispatch(EventIdDef.GoodsCastleLevelUpSuccess, castle);
        PlayResourcesAddAnimation(castleId, castleExp: add);
        return true;
    }

    /// <summary>Replaces a full foundation with its building site, and starts the work if a worker is free.</summary>
    public void StartBuildingCastle(GoodsEntity foundation)
    {
        if (HasPlaceForPiece(foundation))
            return;
        if (ReplaceBy(foundation, foundation.GetIntProperty(GoodsPropertyType.NextId)) is { } site && _sceneModule.UseWorker(site.EntityId))
            StartBuild(site);
    }

    /// <summary>Reserves a worker and runs one production. Returns false when no worker is free.</summary>
    public bool StartCastleWork(GoodsEntity castle)
    {
        if (!_sceneModule.UseWorker(castle.EntityId))
            return false;
        SetCastleWork(castle, ServerClock.Now, CastleWorkTime);
        CastleProduct(castle);
        return true;
    }

    /// <summary>Frees the worker. If the board closes before this call, he becomes free when the work time is over.</summary>
    public void EndCastleWork(GoodsEntity castle) => SetCastleWork(castle, 0, 0);

    /// <summary>Takes the energy and rolls the drops, which stay pending in the castle until they are collected.</summary>
    public void CastleProduct(GoodsEntity castle)
    {
        if (castle.GoodsType != GoodsTypeDef.Castle || CastleUtils.GetCastleLevelConfig(castle) is not { } row || !TakeEnergy(row.Consume))
            return;
        castle.SetGoodsDrop(DropUtils.GetDropRewardItems([row.Reward, row.RewardGold]));
        GameEvents.Dispatch(EventIdDef.GoodsCastleProduced, castle);
    }

    /// <summary>Places the pending drops and starts the next interval. Returns false while some find no room.</summary>
    public bool CastleRewardCollection(GoodsEntity castle)
    {
        if (!DropGoods(castle.Location, castle.DropItems, null) || CastleUtils.GetCastleLevelConfig(castle) is not { } row)
            return false;
        castle.SetLongProperty(GoodsPropertyType.CastleRecvTime, ServerClock.Now);
        castle.SetIntProperty(GoodsPropertyType.CastleRecvIntervalTime, row.IntervalTime);
        _playerModule.AddPlayerResources(ResourceType.Gold, row.Gold, CounterDelay, true);
        _sceneModule.AddSceneResources(ResourceType.Exp, row.Exp, CounterDelay, _sceneModule.CurrentScene, true);
        PlayResourcesAddAnimation(castle.EntityId, exp: row.Exp, gold: row.Gold);
        return true;
    }

    /// <summary>Ends a castle's interval for diamonds. A dialog passes its countdown, so that the price paid is the price shown.</summary>
    public bool CastleAddSpeedWithCurrency(GoodsEntity castle, long countdown = -1)
    {
        if (castle.GoodsType != GoodsTypeDef.Castle || CastleUtils.GetCastleLevelConfig(castle) is not { } row)
            return false;
        if (countdown == -1)
            countdown = castle.GetLongProperty(GoodsPropertyType.CastleRecvTime) + row.IntervalTime - ServerClock.Now;
        return TimePrice.Of(countdown).TryPay() && CastleAddSpeed(castle, int.MaxValue);
    }

    /// <summary>Shortens a castle's interval.</summary>
    public bool CastleAddSpeed(GoodsEntity castle, int seconds)
    {
        if (castle.GoodsType != GoodsTypeDef.Castle)
            return false;
        castle.CorrectStart(GoodsPropertyType.CastleRecvTime);
        int interval = castle.GetIntProperty(GoodsPropertyType.CastleRecvIntervalTime);
        castle.SetIntProperty(GoodsPropertyType.CastleRecvIntervalTime, Math.Max(interval - seconds, 0));
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, castle.EntityId);
        return true;
    }

    private static void SetCastleWork(GoodsEntity castle, long start, int seconds)
    {
        castle.SetLongProperty(GoodsPropertyType.StartWorkerTime, start);
        castle.SetIntProperty(GoodsPropertyType.WorkTime, seconds);
        GameEvents.Dispatch(EventIdDef.WorkerResourcesRefresh);
    }

    private bool BuildingPalaceToFoundation(GoodsEntity item, ulong foundationId)
    {
        if (GetGoods(foundationId) is not { } foundation || !TakesPiece(foundation, item))
            return false;
        int pieces = foundation.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber);
        foundation.SetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber, pieces + 1);
        RemoveSingleGoods(item, isDirect: true);
        GameEvents.Dispatch(EventIdDef.CastleFoundationBuildingPalace, foundationId);
        return true;
    }

    private bool CastleDevourBuilding(ulong devouredId, ulong castleId)
    {
        if (
            !BuildingIsCanDevoured(castleId, devouredId)
            || GetGoods(devouredId) is not { } item
            || !CastleAddExp(castleId, GoodsUtils.GetGoodsConfig(item.GoodsId)?.CastleExp ?? 0)
        )
            return false;
        RemoveSingleGoods(item, isDirect: true);
        GameEvents.Dispatch(EventIdDef.CastleDevourOnDragBuildingFinish, castleId);
        return true;
    }

    private static bool HasPlaceForPiece(GoodsEntity foundation) =>
        foundation.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber) < FoundationPlaces;

    private static bool TakesPiece(GoodsEntity foundation, GoodsEntity item) =>
        foundation is { GoodsType: GoodsTypeDef.Foundation, State: GoodsState.Normal }
        && HasPlaceForPiece(foundation)
        && GoodsUtils.GetGoodsConfig(item.GoodsId) is { } row
        && row.ResourceId == foundation.GoodsId;
}
