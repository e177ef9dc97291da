using Clientproto;
using Hotfix.Engine.Entity;

namespace Hotfix.Game.Modules;

/// <summary>
/// The rules of the items on the board. Only this module changes the board; views follow its events. This file loads and saves the items,
/// and each other file has one subject.
/// </summary>
public sealed partial class GoodsModule : ModuleBase, ISavesState
{
    private readonly GoodsMap _goodsMap = new();

    /// <summary>By scene id: saved items that cannot be loaded, such as goods that the table lacks. They are uploaded unchanged.</summary>
    private readonly Dictionary<int, List<Item>> _unloadableItems = [];
    private AreaModule _areaModule = null!;
    private BlockModule _blockModule = null!;
    private PlayerModule _playerModule = null!;
    private SceneModule _sceneModule = null!;
    private MaterialModule _materialModule = null!;
    private PlayerActionReportModule _playerActionReportModule = null!;
    private ActivityModule _activityModule = null!;
    private BalloonPackageModule _balloonPackageModule = null!;
    private CastleOperationModule _castleOperationModule = null!;
    private NpcModule _npcModule = null!;
    private HeroModule _heroModule = null!;
    private ExpBookModule _expBookModule = null!;
    private PhotoAlbumModule _photoAlbumModule = null!;
    private BubbleModule _bubbleModule = null!;
    private MaintainModule _maintainModule = null!;
    private UiBlockingModule _blockingModule = null!;
    private TravelModule _travelModule = null!;
    private SceneFinallyModule _sceneFinallyModule = null!;
    private MergeTipsModule _mergeTipsModule = null!;
    private AdGoodsModule _adGoodsModule = null!;

    private static IEntityManager Entities => HotfixApp.Instance().GetEntityManager();

    protected override void OnActivate()
    {
        base.OnActivate();
        _areaModule = GetModule<AreaModule>();
        _blockModule = GetModule<BlockModule>();
        _playerModule = GetModule<PlayerModule>();
        _sceneModule = GetModule<SceneModule>();
        _materialModule = GetModule<MaterialModule>();
        _playerActionReportModule = GetModule<PlayerActionReportModule>();
        _activityModule = GetModule<ActivityModule>();
        _balloonPackageModule = GetModule<BalloonPackageModule>();
        _castleOperationModule = GetModule<CastleOperationModule>();
        _npcModule = GetModule<NpcModule>();
        _heroModule = GetModule<HeroModule>();
        _expBookModule = GetModule<ExpBookModule>();
        _photoAlbumModule = GetModule<PhotoAlbumModule>();
        _bubbleModule = GetModule<BubbleModule>();
        _maintainModule = GetModule<MaintainModule>();
        _blockingModule = GetModule<UiBlockingModule>();
        _travelModule = GetModule<TravelModule>();
        _sceneFinallyModule = GetModule<SceneFinallyModule>();
        _mergeTipsModule = GetModule<MergeTipsModule>();
        _adGoodsModule = GetModule<AdGoodsModule>();
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        _goodsMap.Clear();
    }

    /// <summary>
    /// Loads an island's items at its first load only, since they stay in memory. On the first visit it also creates those of the start
    /// areas.
    /// </summary>
    [Event(EventIdDef.LoadScenePriority20)]
    public void OnLoadScene(IEvent e)
    {
        if (!e.TryGetContext<LoadSceneContext>(out var loaded) || loaded is not { FirstLoad: true, Data: var scene })
            return;
        OnLoadSceneByCrop(scene.SceneId, scene.Level);
        var startAreas = _areaModule.SceneAlreadyInitialized(scene.SceneId, out var areas) ? [] : areas;
        foreach (var area in startAreas)
            area.State = area.Keys != 0 ? AreaState.Unactivated : AreaState.Activated;
        LoadGoods(scene.SceneId, scene.ItemList);
        foreach (var area in startAreas)
            CreateGoodsByArea(scene.SceneId, area);
    }

    public void Save(SetData state)
    {
        // A long loop here would be recompiled in the middle of a frame, after a few uploads.
        state.Scene.ItemList.AddRange(GetAllGoods().Except(_shovelledIds).Select(GetGoods).OfType<GoodsEntity>().Select(Export));
        state.Scene.ItemList.AddRange(_unloadableItems.GetValueOrDefault(_sceneModule.CurrentSceneId, []));

        Item Export(GoodsEntity entity)
        {
            var item = GoodsUtils.ExportServerDataFromGoodsEntity(entity);
            if (FilterCharacter(entity))
                item.Hero = _heroModule.ExportHero(entity.GoodsId);
            return item;
        }
    }

    /// <summary>Drops the map of a festival island that the player leaves. Other islands keep theirs.</summary>
    public void RemoveSceneGoods(int sceneId)
    {
        if (SceneDef.IsActivityScene(sceneId))
            _goodsMap.RemoveSceneMap(sceneId);
    }

    /// <summary>
    /// An item whose saved cell is taken is loaded last, onto a free cell, so that it neither is lost nor displaces another.
    /// </summary>
    private void LoadGoods(int sceneId, IReadOnlyList<Item> items)
    {
        GoodsEntity.SetStartIndex(items.Select(item => item.Index).Append(GoodsEntity.GetStartIndex()).Max());
        var unloadable = _unloadableItems[sceneId] = [];
        var crowded = new List<GoodsEntityContext>();
        foreach (var item in items.Where(item => GoodsUtils.GetGoodsType(item.Id) == GoodsTypeDef.Character))
            _npcModule.AddNewNpcId(item.Id);
        foreach (var item in items)
        {
            item.Id = WithoutKeepsake(item.Id); // earlier versions let them come out of the fog
            var context = new GoodsEntityContext(item);
            if (context.Row == null || !context.HasPlace)
            {
                Logger.Error(
                    LogTagDef.Game,
                    "Item {0} of goods {1} has no row or no place; it stays in the saved state",
                    item.Index,
                    item.Id
                );
                unloadable.Add(item);
            }
            else if (_goodsMap.Contains(sceneId, context.Location, context.Row.Size))
                crowded.Add(context);
            else
                LoadGoods(sceneId, context);
        }
        foreach (var context in crowded)
            LoadGoods(sceneId, context);
    }

    private void LoadGoods(int sceneId, GoodsEntityContext context)
    {
        if (context.Data is { } saved && GetGoods(saved.Index) != null)
        {
            Logger.Warning(LogTagDef.Game, "Two items have the index {0}; the second, of goods {1}, gets a new one", saved.Index, saved.Id);
            saved.Index = 0;
        }
        if (CreateGoodsEntity(sceneId, context) is not { } entity)
            return;
        UpdateGoodsState(sceneId, entity);
        PostProcessEntity(entity, context.Data!);
    }

    /// <summary>Registers a loaded islander or castle with the modules that keep track of them.</summary>
    private void PostProcessEntity(GoodsEntity entity, Item item)
    {
        if (FilterCharacter(entity))
        {
            _npcModule.AddNewNpc(entity.EntityId, entity.GoodsId);
            _heroModule.InitHeroEntityByServer(entity.GoodsId, item.Hero);
        }
        else if (entity.GoodsType == GoodsTypeDef.Castle)
        {
            _castleOperationModule.AddCastleEntity(entity.EntityId);
            _photoAlbumModule.RestoreState(entity.GoodsId, PhotoAlbumModule.State.Available);
        }
    }

    /// <summary>An item is Locked in an area that is not activated, Unactivated on a locked cell, and Normal otherwise.</summary>
    private void UpdateGoodsState(int sceneId, GoodsEntity entity)
    {
        if (_blockModule.GetBlock(sceneId, entity.Location) is not { } block)
            return;
        entity.State = _areaModule.GetArea(sceneId, block.AreaId) is { State: not AreaState.Activated }
            ? GoodsState.Locked
            : StateOn(block);
    }

    private static GoodsState StateOn(Block block) => block.State == BlockState.Lock ? GoodsState.Unactivated : GoodsState.Normal;
}
