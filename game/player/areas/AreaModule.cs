using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Holds the fog areas of the loaded islands. Methods without a scene id use the current island.</summary>
public sealed class AreaModule : ModuleBase, ISavesState
{
    /// <summary>The tutorial areas. Unlocking them does not move the camera, and a lack of light points at a wand.</summary>
    private static readonly int[] _firstUnlockAreaIds = [102, 103, 104, 105];

    private readonly Dictionary<int, ISceneAreas> _sceneAreas = [];
    private readonly List<IUniversalTrigger> _triggers = [];

    /// <summary>Whether an area of the main island still waits to be opened with light.</summary>
    public bool NeedsLight =>
        TryGetSceneAreas(SceneDef.MainSceneId)?.GetAreas(AreaType.All).Any(area => area is { Keys: > 0, State: not AreaState.Activated })
        ?? true;

    protected override void OnActivate()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        _triggers.AddRange([
            triggers.AddTrigger(TriggerTypeDef.UnlockAnyArea, UniversalTriggerArgs.Empty, CameraHandler(OnAreaUnlocked)),
            triggers.AddTrigger(
                TriggerTypeDef.AddResource,
                new UTAAddResource(ResourceType.Key),
                CameraHandler(_ => TryGetSceneAreas()?.OnSceneKeyChange())
            ),
            triggers.AddTrigger(TriggerTypeDef.ClickUnactivatedArea, UniversalTriggerArgs.Empty, CameraHandler(OnClickUnactivatedArea)),
            triggers.AddTrigger(TriggerTypeDef.GetNewGoods, new UTAGetNewGoods(0), OnNewGoods),
            triggers.AddTrigger(TriggerTypeDef.AddGoods, new UTAAddGoods(0), OnAddGoods),
        ]);
    }

    protected override void OnDeactivate()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        _triggers.ForEach(trigger => triggers.RemoveTrigger(trigger));
        _triggers.Clear();
    }

    /// <summary>An island's areas are built at its first load and stay in memory.</summary>
    [Event(EventIdDef.LoadScenePriority10)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded.FirstLoad)
            LoadAreas(loaded.Data.SceneId, loaded.Data.AreaList);
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (!e.TryGetContext(out int sceneId) || TryGetSceneAreas(sceneId) is not { } areas)
            return;
        areas.OnAfterEnterScene();
        areas.OpenBoughtLand();
    }

    [Event(EventIdDef.SceneLevelChange)]
    public void OnSceneLevelChange(IEvent e) => TryGetSceneAreas()?.OnSceneLevelChange();

    [Event(EventIdDef.NpcAdd)]
    public void OnNpcAdd(IEvent e) => TryGetSceneAreas()?.OnNpcAdd();

    [Event(EventIdDef.BuyLand)]
    public void OnBuyLand(IEvent e) => TryGetSceneAreas()?.OpenBoughtLand();

    public void Save(SetData state)
    {
        var areas = TryGetSceneAreas() ?? throw new InvalidOperationException("The island has no areas; saving it would lock them all.");
        foreach (var area in areas.GetAreas(AreaType.All).Where(area => area.State != AreaState.Locked))
            state.Scene.AreaList.Add(new Clientproto.Area { Id = area.Id, State = (int)area.State });
    }

    public void LoadAreas(int sceneId, IEnumerable<Clientproto.Area> data)
    {
        if (_sceneAreas.ContainsKey(sceneId) || MakeAreas(sceneId) is not { } areas)
            return;
        areas.LoadAreas(sceneId, data);
        _sceneAreas.Add(sceneId, areas);
    }

    /// <summary>Drops the areas of a festival island, which restarts with each festival. Other islands are kept.</summary>
    public void RemoveSceneArea(int sceneId)
    {
        if (SceneDef.IsActivityScene(sceneId))
            _sceneAreas.Remove(sceneId);
    }

    public ISceneAreas? TryGetSceneAreas() => TryGetSceneAreas(GetModule<SceneModule>().CurrentSceneId);

    /// <summary>Empties the area set of every island; the sets stay registered.</summary>
    public void RemoveAllAreas()
    {
        foreach (var areas in _sceneAreas.Values)
            areas.RemoveAllAreas();
    }

    public ISceneAreas? TryGetSceneAreas(int sceneId) => _sceneAreas.GetValueOrDefault(sceneId);

    public Area? GetArea(int areaId) => TryGetSceneAreas()?.GetArea(areaId);

    public Area? GetArea(int sceneId, int areaId) => TryGetSceneAreas(sceneId)?.GetArea(areaId);

    public IEnumerable<Area> GetAreas(AreaType areaType) => TryGetSceneAreas()?.GetAreas(areaType) ?? [];

    /// <summary>Whether the area's fog is shown as next in line.</summary>
    public bool IsAboutToUnlockArea(int areaId) => TryGetSceneAreas()?.IsAboutToUnlockArea(areaId) ?? false;

    /// <summary>Returns the area that the player should open next.</summary>
    public Area? GetNextUnlockArea(AreaType areaType) => TryGetSceneAreas()?.GetNextUnlockArea(areaType);

    /// <summary>Returns the open area with the highest level limit, or null when none is open.</summary>
    public Area? GetActiveNewArea() => TryGetSceneAreas()?.GetActiveAreas().MaxBy(area => (area.LevelLimit, area.Id));

    /// <summary>Opens an area. Returns false when that is not allowed or the player cannot pay.</summary>
    public bool ActiveArea(int areaId) => TryGetSceneAreas()?.ActiveArea(areaId) ?? false;

    /// <summary>Returns false on an island's first visit, together with its starting areas.</summary>
    public bool SceneAlreadyInitialized(int sceneId, out List<Area> areas)
    {
        areas = [];
        return TryGetSceneAreas(sceneId)?.SceneAlreadyInitialized(out areas) ?? true;
    }

    private static ISceneAreas? MakeAreas(int sceneId)
    {
        switch (sceneId)
        {
            case SceneDef.MainSceneId:
                return new MainSceneAreas();
            case SceneDef.MysterySceneId:
                return new MysterySceneAreas();
            case >= SceneDef.ActivitySceneIdMin:
                return new ActivitySceneAreas();
            default:
                Logger.Warning(LogTagDef.Game, "Invalid SceneId {0}", sceneId);
                return null;
        }
    }

    /// <summary>Queues a handler that moves the camera behind the windows that the same event opens.</summary>
    private static UTHFunctorAsync CameraHandler(Action<IUniversalTrigger> handler) =>
        new(
            (trigger, _) =>
            {
                handler(trigger);
                return Task.CompletedTask;
            },
            TriggerPriorityDef.SceneCameraMove
        );

    private void OnAreaUnlocked(IUniversalTrigger trigger)
    {
        if (
            trigger.GetResult<UTRUnlockAnyArea>() is { AreaId: var areaId }
            && GetArea(areaId) != null
            && !_firstUnlockAreaIds.Contains(areaId)
        )
            GameEvents.Dispatch(EventIdDef.SceneMovingTowardsFog, areaId);
    }

    /// <summary>Points the player at a source of light when the tapped area is too expensive.</summary>
    private void OnClickUnactivatedArea(IUniversalTrigger trigger)
    {
        if (
            trigger.GetResult<UTRClickUnactivatedArea>() is not { AreaId: var areaId }
            || GetArea(areaId) is not { } area
            || area.Keys <= GetModule<SceneModule>().CurrentKey
        )
            return;
        if (!_firstUnlockAreaIds.Contains(areaId))
            GameEvents.Dispatch(EventIdDef.AddSceneEntityArrow, new DailyTaskFindType(0, [(int)GoodsTypeDef.MagicWand]));
        else if (GetModule<GoodsModule>().FilterGoodsEntityByGoodsType(GoodsTypeDef.MagicWand) is { } wand)
            GameEvents.Dispatch(EventIdDef.SceneMoveToEntity, wand);
    }

    private void OnNewGoods(IUniversalTrigger trigger)
    {
        if (trigger.GetResult<UTRGetNewGoods>() is { } result)
            TryGetSceneAreas()?.OnNewGoods(result.GoodsId);
    }

    private void OnAddGoods(IUniversalTrigger trigger)
    {
        if (trigger.GetResult<UTRAddGoods>() is { } result)
            TryGetSceneAreas()?.OnAddGoods(result.GoodsId);
    }
}
