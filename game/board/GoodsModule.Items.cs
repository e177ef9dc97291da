using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Creates, removes and looks up items.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Milliseconds until a new item's view is shown, which lets the view of the item it replaces disappear first.</summary>
    private const int GoodsAddAnimDelay = 500;

    /// <summary>Creates an item on the current island, without a view. Returns null for an unknown goods id.</summary>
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

    /// <summary>Creates an item and asks for its view. Returns the entity id, or 0.</summary>
    public ulong AddSingleGoods(int goodsId, Cell location, bool isPlayAppearAnim, int delayTime = 0, bool dropEffect = false)
    {
        ulong entityId = AddSingleGoodsButNoView(goodsId, location);
        if (entityId != 0)
            ShowGoods([entityId], isPlayAppearAnim, dropEffect, delay: delayTime == 0 ? GoodsAddAnimDelay : delayTime);
        return entityId;
    }

    /// <summary>Creates an item whose view the caller asks for. Returns the entity id, or 0.</summary>
    public ulong AddSingleGoodsButNoView(int goodsId, Cell location) => CreateGoodsEntity(goodsId, location)?.EntityId ?? 0;

    /// <summary>With <paramref name="isDirect"/> the view is removed at once, without its disappear animation.</summary>
    public void RemoveSingleGoods(ulong entityId, bool isDirect)
    {
        if (GetGoods(entityId) is { } entity)
            RemoveSingleGoods(entity, isDirect);
        else
            Logger.Warning(LogTagDef.Game, "RemoveSingleGoods invalid entityId:{0}", entityId);
    }

    /// <summary>Ignores an item that was removed already, because its cells may hold another one by now.</summary>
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

    /// <summary>
    /// Removes an item and puts these goods on its cell. Returns the new item; null for the goods id 0 or an item that was removed already.
    /// </summary>
    private GoodsEntity? ReplaceBy(GoodsEntity entity, int goodsId)
    {
        if (IsGone(entity))
            return null;
        RemoveSingleGoods(entity, isDirect: false);
        return goodsId > 0 ? GetGoods(AddSingleGoods(goodsId, entity.Location, isPlayAppearAnim: true)) : null;
    }

    /// <summary>Removes all items of these goods ids from the current island.</summary>
    public void RemoveGoods(IReadOnlyCollection<int> goodsIds)
    {
        foreach (var entity in FilterGoods(entity => goodsIds.Contains(entity.GoodsId)))
            RemoveSingleGoods(entity, isDirect: true);
    }

    /// <summary>Destroys the goods entities of all islands. It leaves the goods map as it is and raises no event.</summary>
    public static void RemoveAllGoods() => Entities.GetEntities<GoodsEntity>(EntityType.Goods, _ => true).ForEach(Entities.DestroyEntity);

    public static bool FilterCharacter(GoodsEntity entity) => entity.GoodsType == GoodsTypeDef.Character;

    /// <summary>The entity id of the first islander on any island and in any state, or 0.</summary>
    public static ulong GetCharacter() =>
        Entities.GetEntities<GoodsEntity>(EntityType.Goods, FilterCharacter).FirstOrDefault()?.EntityId ?? 0;

    /// <summary>The entity ids of the current island's items.</summary>
    public List<ulong> GetAllGoods() => _goodsMap.GetAllGoods();

    /// <summary>The entity id of the item on a cell, or 0.</summary>
    public ulong GetGoodsByLocation(Cell location) => _goodsMap.TryGetValue(location, out ulong entityId) ? entityId : 0;

    /// <summary>The first item of this type in the state Normal.</summary>
    public GoodsEntity? FilterGoodsEntityByGoodsType(GoodsTypeDef goodsType) => FilterByGoodsType(goodsType).FirstOrDefault();

    /// <summary>The items of this type in the state Normal.</summary>
    public List<GoodsEntity> FilterByGoodsType(GoodsTypeDef goodsType) =>
        FilterGoods(entity => entity.GoodsType == goodsType && entity.Interactive());

    public GoodsEntity? FilterGoodsEntityByGoodsId(int goodsId) => FilterByGoodsId(goodsId).FirstOrDefault();

    /// <summary>The items of this goods id in the state Normal.</summary>
    public List<GoodsEntity> FilterByGoodsId(int goodsId) => FilterGoods(entity => entity.GoodsId == goodsId && entity.Interactive());

    /// <summary>A goods id of this type with at least four items in the state Normal, or 0.</summary>
    public int CheckAndGetGoodsIdByType(GoodsTypeDef goodsType) =>
        FilterByGoodsType(goodsType).GroupBy(entity => entity.GoodsId).FirstOrDefault(alike => alike.Count() > 3)?.Key ?? 0;

    /// <summary>Creates an item on any island without raising events. If its cells are taken, it goes to the nearest free place.</summary>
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

    /// <summary>Returns false when the board is full; the goods then go into a bubble.</summary>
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

    /// <summary>Asks the board scene to create the views of new items.</summary>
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

    /// <summary>The matching items of the current island, oldest first. The entity manager also holds those of other islands.</summary>
    private List<GoodsEntity> FilterGoods(Func<GoodsEntity, bool> filter) =>
        Entities.GetEntities<GoodsEntity>(
            EntityType.Goods,
            entity => filter(entity) && GetGoodsByLocation(entity.Location) == entity.EntityId
        );
}
