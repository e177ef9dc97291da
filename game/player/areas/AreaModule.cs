using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The fog: which areas of the islands in memory are open, and what comes next. What names no island means the one on screen.</summary>
public sealed class AreaModule : ModuleBase, ISavesState
{
    /// <summary>The first areas are taught: the player is shown wands, which give light, and no camera moves.</summary>
    private static readonly int[] _firstUnlockAreaIds = [102, 103, 104, 105];

    private readonly Dictionary<int, SceneAreas> _sceneAreas = [];
    private readonly List<IUniversalTrigger> _triggers = [];

    protected override void OnActivate()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        _triggers.AddRange([
            triggers.AddTrigger(TriggerTypeDef.UnlockAnyArea, UniversalTriggerArgs.Empty, Camera(OnAreaUnlocked)),
            triggers.AddTrigger(
                TriggerTypeDef.AddResource,
                new UTAAddResource(ResourceType.Key),
                Camera(_ => TryGetSceneAreas()?.OnSceneKeyChange())
            ),
            triggers.AddTrigger(TriggerTypeDef.ClickUnactivatedArea, UniversalTriggerArgs.Empty, Camera(OnClickUnactivatedArea)),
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
        var loaded = (LoadSceneContext)e.GetContext()!;
        if (loaded.FirstLoad)
            LoadAreas(loaded.Data.SceneId, loaded.Data.AreaList);
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (!e.TryGetContext<int>(out var sceneId) || TryGetSceneAreas(sceneId) is not { } areas)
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
        if (!_sceneAreas.ContainsKey(sceneId) && MakeAreas(sceneId, data) is { } areas)
            _sceneAreas.Add(sceneId, areas);
    }

    /// <summary>Festival islands begin anew; the others are kept.</summary>
    public void RemoveSceneArea(int sceneId)
    {
        if (SceneDef.IsActivityScene(sceneId))
            _sceneAreas.Remove(sceneId);
    }

    public SceneAreas? TryGetSceneAreas() => TryGetSceneAreas(GetModule<SceneModule>().CurrentSceneId);

    /// <summary>Every island forgets its areas, but stays known.</summary>
    public void RemoveAllAreas()
    {
        foreach (var areas in _sceneAreas.Values)
            areas.RemoveAllAreas();
    }

    public SceneAreas? TryGetSceneAreas(int sceneId) => _sceneAreas.GetValueOrDefault(sceneId);

    public Area? GetArea(int areaId) => TryGetSceneAreas()?.GetArea(areaId);

    public Area? GetArea(int sceneId, int areaId) => TryGetSceneAreas(sceneId)?.GetArea(areaId);

    public IEnumerable<Area> GetAreas(AreaType areaType) => TryGetSceneAreas()?.GetAreas(areaType) ?? [];

    /// <summary>Whether its fog shows that it is one of the next.</summary>
    public bool IsAboutToUnlockArea(int areaId) => TryGetSceneAreas()?.IsAboutToUnlockArea(areaId) ?? false;

    /// <summary>Where the player should look next.</summary>
    public Area? GetNextUnlockArea(AreaType areaType) => TryGetSceneAreas()?.GetNextUnlockArea(areaType);

    /// <summary>The open area of the highest level; none while all are closed.</summary>
    public Area? GetActiveNewArea() => TryGetSceneAreas()?.GetActiveAreas().MaxBy(area => (area.LevelLimit, area.Id));

    /// <summary>Opens an area for the player; false when he may not or cannot pay.</summary>
    public bool ActiveArea(int areaId) => TryGetSceneAreas()?.ActiveArea(areaId) ?? false;

    /// <summary>False on the first visit: then these areas are there from the start.</summary>
    public bool SceneAlreadyInitialized(int sceneId, out List<Area> areas)
    {
        areas = [];
        return TryGetSceneAreas(sceneId)?.SceneAlreadyInitialized(out areas) ?? true;
    }

    private static SceneAreas? MakeAreas(int sceneId, IEnumerable<Clientproto.Area> data)
    {
        switch (sceneId)
        {
            case SceneDef.MainSceneId:
                return new MainSceneAreas(sceneId, data);
            case SceneDef.MysterySceneId:
                return new MysterySceneAreas(sceneId, data);
            case >= SceneDef.ActivitySceneIdMin:
                return new ActivitySceneAreas(sceneId, data);
            default:
                Logger.Warning(LogTagDef.Game, "Invalid SceneId {0}", sceneId);
                return null;
        }
    }

    /// <summary>Moves of the camera wait until the windows are closed that the same event has opened.</summary>
    private static UTHFunctorAsync Camera(Action<IUniversalTrigger> handler) =>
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

    /// <summary>Too little light: the player is shown where to find some.</summary>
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
