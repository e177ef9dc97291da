using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Items come, go and are looked up.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Milliseconds until a new item is shown; by then what it came from has gone.</summary>
    private const int GoodsAddAnimDelay = 500;

    /// <summary>Makes an item during play. Null for goods that do not exist.</summary>
    public GoodsEntity? CreateGoodsEntity(int goodsId, Cell location)
    {
        if (CreateGoodsEntity(_sceneModule.CurrentSceneId, new GoodsEntityContext(goodsId, location)) is not { } entity)
            return null;
        GameEvents.Dispatch(EventIdDef.HandBookMergeAnimation, entity);
        GameEvents.Dispatch(EventIdDef.GoodsAdd, entity.EntityId);
        return entity;
    }

    public GoodsEntity? CreateGoodsEntity(int goodsId, Cell location, GoodsState state)
    {
        if (CreateGoodsEntity(_sceneModule.CurrentSceneId, new GoodsEntityContext(goodsId, location)) is not { } entity)
            return null;
        entity.State = state;
        GameEvents.Dispatch(EventIdDef.GoodsAdd, entity.EntityId);
        GameEvents.Dispatch(EventIdDef.HandBookMergeAnimation, entity);
        return entity;
    }

    /// <summary>With its view. The id of the item, or 0.</summary>
    public ulong AddSingleGoods(int goodsId, Cell location, bool isPlayAppearAnim, int delayTime = 0, bool dropEffect = false)
    {
        ulong entityId = AddSingleGoodsButNoView(goodsId, location);
        if (entityId != 0)
            ShowGoods([entityId], isPlayAppearAnim, dropEffect, delay: delayTime == 0 ? GoodsAddAnimDelay : delayTime);
        return entityId;
    }

    /// <summary>The caller announces the item.</summary>
    public ulong AddSingleGoodsButNoView(int goodsId, Cell location) => CreateGoodsEntity(goodsId, location)?.EntityId ?? 0;

    /// <summary>Directly: its view goes at once, without a farewell.</summary>
    public void RemoveSingleGoods(ulong entityId, bool isDirect)
    {
        if (GetGoods(entityId) is { } entity)
            RemoveSingleGoods(entity, isDirect);
        else
            Logger.Warning(LogTagDef.Game, "RemoveSingleGoods invalid entityId:{0}", entityId);
    }

    /// <summary>An item that has gone already stays gone: its cells may hold another one by now.</summary>
    public void RemoveSingleGoods(GoodsEntity entity, bool isDirect)
    {
        if (IsGone(entity))
            return;
        _goodsMap.Remove(entity.Location, SizeOf(entity));
        Entities.DestroyEntity(entity);
        OnRefreshMaintainGoods([entity.EntityId]);
        GameEvents.Dispatch(
            isDirect ? EventIdDef.GoodsViewDirectRemove : EventIdDef.GoodsViewRemove,
            new GoodsViewRemoveContext(entity.Location, [entity.EntityId])
        );
    }

    /// <summary>An item is used up. What it leaves behind, if anything, stands in its place.</summary>
    private GoodsEntity? ReplaceBy(GoodsEntity entity, int goodsId)
    {
        RemoveSingleGoods(entity, isDirect: false);
        return goodsId > 0 ? GetGoods(AddSingleGoods(goodsId, entity.Location, isPlayAppearAnim: true)) : null;
    }

    /// <summary>All items of these kinds.</summary>
    public void RemoveGoods(IReadOnlyCollection<int> goodsIds)
    {
        foreach (var entity in FilterGoods(entity => goodsIds.Contains(entity.GoodsId)))
            RemoveSingleGoods(entity, isDirect: true);
    }

    /// <summary>Those of the present island.</summary>
    public List<ulong> GetAllGoods() => _goodsMap.GetAllGoods();

    /// <summary>The item on a cell, or 0.</summary>
    public ulong GetGoodsByLocation(Cell location) => _goodsMap.TryGetValue(location, out ulong entityId) ? entityId : 0;

    /// <summary>The first one that can be used.</summary>
    public GoodsEntity? FilterGoodsEntityByGoodsType(GoodsTypeDef goodsType) =>
        FilterGoods(entity => entity.GoodsType == goodsType && entity.Interactive()).FirstOrDefault();

    public GoodsEntity? FilterGoodsEntityByGoodsId(int goodsId) => FilterByGoodsId(goodsId).FirstOrDefault();

    /// <summary>All that can be used.</summary>
    public List<GoodsEntity> FilterByGoodsId(int goodsId) => FilterGoods(entity => entity.GoodsId == goodsId && entity.Interactive());

    /// <summary>Goods of this type of which at least four can be used, or 0.</summary>
    public int CheckAndGetGoodsIdByType(GoodsTypeDef goodsType) =>
        FilterGoods(entity => entity.GoodsType == goodsType && entity.Interactive())
            .GroupBy(entity => entity.GoodsId)
            .FirstOrDefault(alike => alike.Count() > 3)
            ?.Key
        ?? 0;

    /// <summary>Makes an item on any island; nobody is told. Where another one lies it takes the next free place.</summary>
    private GoodsEntity? CreateGoodsEntity(int sceneId, GoodsEntityContext context)
    {
        if (
            Entities.CreateEntity<GoodsEntity>(context) is not { } entity
            || !_goodsMap.Add(sceneId, entity.Location, entity.EntityId, SizeOf(entity)) && !FindOtherPlace(sceneId, entity)
        )
            return null;
        _adGoodsModule.CollectAdGoodsInfo(entity);
        _sceneFinallyModule.CheckSceneFinally(sceneId, entity.GoodsId);
        return entity;
    }

    /// <summary>False when the board is full: the goods float above it then.</summary>
    private bool FindOtherPlace(int sceneId, GoodsEntity entity)
    {
        int size = SizeOf(entity);
        Logger.Warning(LogTagDef.Game, "Item {0} of goods {1} finds another one at {2}", entity.EntityId, entity.GoodsId, entity.Location);
        foreach (var cell in CellsAround(entity.Location, TileDef.SearchTileRadius))
            if (HasRoom(sceneId, cell, size))
            {
                entity.Location = cell;
                return _goodsMap.Add(sceneId, cell, entity.EntityId, size);
            }
        _bubbleModule.CreateOtherSceneBubble(sceneId, [entity.GoodsId]);
        Entities.DestroyEntity(entity);
        return false;
    }

    /// <summary>Asks for the views of new items.</summary>
    private static void ShowGoods(
        IEnumerable<ulong> entityIds,
        bool playAppearAnim,
        bool droppedEffect = false,
        ulong showInfo = 0,
        int delay = GoodsAddAnimDelay
    ) => GameEvents.Dispatch(EventIdDef.GoodsViewAdd, new GoodsViewAddContext(delay, entityIds, playAppearAnim, droppedEffect, showInfo));

    public static GoodsEntity? GetGoods(ulong entityId) => Entities.GetEntity<GoodsEntity>(EntityType.Goods, entityId);

    private GoodsEntity? GetGoodsOn(Cell cell) => _goodsMap.TryGetValue(cell, out ulong entityId) ? GetGoods(entityId) : null;

    private static bool IsGone(GoodsEntity entity) => GetGoods(entity.EntityId) != entity;

    private static int SizeOf(GoodsEntity entity) => entity.GetIntProperty(GoodsPropertyType.Size);

    /// <summary>Items of the present island, the oldest first. The others lie in memory, too.</summary>
    private List<GoodsEntity> FilterGoods(Func<GoodsEntity, bool> filter) =>
        Entities.GetEntities<GoodsEntity>(
            EntityType.Goods,
            entity => filter(entity) && GetGoodsByLocation(entity.Location) == entity.EntityId
        );
}
