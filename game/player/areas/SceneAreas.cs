/*
 * Holds the areas of an island by id and moves them from Locked through Unactivated to Activated.
 * LoadAreas fills the dictionary from the fog table and then applies the saved states. Unlocking
 * creates an area's items, and opening activates them. ActiveArea is the paid path: it asks the
 * subclass through CanActivate and Pay, opens the area, raises the events and ends in OnActivated.
 * OpenBoughtLand takes bought land through both steps at once, without those checks.
 */
using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>The shared rules of an island's areas. Each kind of island overrides when they unlock and what opening costs.</summary>
public abstract class SceneAreas : ISceneAreas
{
    private readonly Dictionary<int, Area> _areas = [];

    protected IEnumerable<Area> All => _areas.Values;

    public virtual void LoadAreas(int sceneId, IEnumerable<Clientproto.Area> data)
    {
        // Rows replace areas with the same id but remove no others, so areas loaded earlier stay
        // unless RemoveAllAreas has run.
        GameTables.Reader.TraverseAllRecord<FogConf_Fog_Record>(row =>
        {
            if (row.Scene == sceneId)
                _areas[row.Area] = new(row);
        });
        // Saved areas that are not in this island's table rows are ignored.
        foreach (var area in data)
            if (_areas.TryGetValue(area.Id, out var known))
                known.State = (AreaState)area.State;
    }

    public Area? GetArea(int areaId) => _areas.GetValueOrDefault(areaId);

    public virtual void RemoveAllAreas() => _areas.Clear();

    public virtual IEnumerable<Area> GetAreas(AreaType areaType) => All;

    public IEnumerable<Area> GetActiveAreas() => All.Where(area => area.State == AreaState.Activated);

    public virtual bool IsAboutToUnlockArea(int areaId) => GetArea(areaId) is { State: AreaState.Locked };

    public Area? GetNextUnlockArea(AreaType areaType) =>
        GetCandidates(areaType).FirstOrDefault(area => area is { PayId: <= 0, State: not AreaState.Activated });

    public bool SceneAlreadyInitialized(out List<Area> areas)
    {
        // Starting areas need no level and no islander. Once none of them is locked the list is
        // empty, and the island counts as initialized.
        areas = [.. GetCandidates(AreaType.Center).Where(area => area is { State: AreaState.Locked, LevelLimit: 0, UnlockNpc: 0 })];
        return areas.Count == 0;
    }

    public virtual void OnAfterEnterScene() { }

    public virtual void OnSceneLevelChange() { }

    public virtual void OnSceneKeyChange() { }

    public virtual void OnNpcAdd() { }

    public virtual void OnNewGoods(int goodsId) { }

    public virtual void OnAddGoods(int goodsId) { }

    public bool ActiveArea(int areaId)
    {
        // Pay comes last because it may take resources; an unknown or refused area must cost
        // nothing.
        if (GetArea(areaId) is not { } area || !CanActivate(area) || !Pay(area))
            return false;
        // The state must change before OnActivated: on the main island the search for the next
        // areas stops at one that is still Unactivated.
        Activate(area);
        GameEvents.Dispatch(EventIdDef.FogUpdate);
        GameEvents.Dispatch(EventIdDef.AreaActivated, area);
        OnActivated(area);
        return true;
    }

    public void OpenBoughtLand()
    {
        var lands = HotfixApp.GetModule<BuyLandModule>();
        bool hasOpened = false;
        // The loop changes only the areas' states and not the dictionary, so it can run over the
        // live values.
        foreach (var area in All.Where(area => area is { PayId: > 0, State: AreaState.Locked } && lands.IsBuy(area.Id)))
        {
            SetAreaUnactivated(area, createGoodsView: true);
            // Cells accept items only while Open, so the land's cells are opened along with it.
            UnlockBlock(area.Id);
            GameEvents.Dispatch(EventIdDef.AreaUnlocked, area);
            Activate(area, hasFog: false);
            GameEvents.Dispatch(EventIdDef.SceneRemoveFog, area.Id);
            hasOpened = true;
        }
        if (hasOpened)
            GameEvents.Dispatch(EventIdDef.FogUpdate);
    }

    /// <summary>Returns the areas in the order in which they open.</summary>
    protected abstract IEnumerable<Area> GetCandidates(AreaType areaType);

    protected abstract bool CanActivate(Area area);

    protected virtual bool Pay(Area area) => true;

    protected virtual void OnActivated(Area area) { }

    /// <summary>Opens an area. Its fog refreshes the items when it has lifted; without fog they are refreshed at once.</summary>
    protected static void Activate(Area area, bool hasFog = true)
    {
        area.State = AreaState.Activated;
        // With fog the refresh event is held back here, and the lifting fog takes over that task.
        HotfixApp.GetModule<GoodsModule>().ActivateGoodsByArea(area, sendRefreshEvent: !hasFog);
    }

    /// <summary>Unlocks an area: creates its items, which stay locked until it is opened.</summary>
    protected static void SetAreaUnactivated(Area area, bool createGoodsView)
    {
        var items = HotfixApp.GetModule<GoodsModule>().CreateGoodsByArea(area, createGoodsView);
        area.State = AreaState.Unactivated;
        // An area without items is unlocked all the same, but no action record is written for it.
        if (items.Count == 0)
            return;
        var entities = HotfixApp.Instance().GetEntityManager();
        HotfixApp
            .GetModule<PlayerActionReportModule>()
            .AddActionRecord(
                new PARUnlockArea
                {
                    AreaId = area.Id,
                    GoodsUnlockedCopies = GoodsEntity.CopyAll(
                        items.Select(id => entities.GetEntity<GoodsEntity>(EntityType.Goods, id)).OfType<GoodsEntity>()
                    ),
                }
            );
    }

    private static void UnlockBlock(int areaId)
    {
        foreach (var block in HotfixApp.GetModule<BlockModule>().GetAreaBlocks(areaId))
            block.State = BlockState.Open;
    }
}
