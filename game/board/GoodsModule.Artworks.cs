namespace Hotfix.Game.Modules;

/// <summary>Maintenance (polishing) of artworks.</summary>
public sealed partial class GoodsModule
{
    /// <summary>The artworks that are due for maintenance.</summary>
    public List<GoodsEntity> FilterAllArtGoods() =>
        FilterGoods(entity =>
            entity is { GoodsType: GoodsTypeDef.ExhibitionActiveGoods, State: GoodsState.Normal } && IsMaintainDue(entity)
        );

    /// <summary>Returns false when the player has no maintenance item or the artwork is not due.</summary>
    public bool MaintainArtGoods(GoodsEntity item)
    {
        if (_maintainModule.GetMaintainItemNum() <= 0 || !IsMaintainDue(item))
            return false;
        item.SetLongProperty(GoodsPropertyType.LastMaintainTime, ServerClock.Now);
        _maintainModule.ArtGoodsMaintenance(item.EntityId);
        PlayResourcesAddAnimation(item.EntityId, maintainScore: FunctionUtils.GetIntValue(FunctionIdDef.MaintainAddScore));
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, item.EntityId);
        GameEvents.Dispatch(EventIdDef.ViceIslandMaintainScoreChanged);
        return true;
    }

    private void OnRefreshMaintainGoods(List<ulong> entityIds) => _maintainModule.OnGoodsEntityRemoved(entityIds);

    private static bool IsMaintainDue(GoodsEntity art) =>
        ServerClock.Now
        >= art.GetLongProperty(GoodsPropertyType.LastMaintainTime) + FunctionUtils.GetIntValue(FunctionIdDef.MaintainArtInterval);
}
