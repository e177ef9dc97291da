namespace Hotfix.Game.Modules;

/// <summary>
/// The areas of the main island. They unlock one level limit at a time, some only once an islander is home, and opening them costs light.
/// </summary>
public sealed class MainSceneAreas : SceneAreas
{
    private const int AboutToUnlockCount = 2;

    private List<Area> _orderedAreas = [];

    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    public override void LoadAreas(int sceneId, IEnumerable<Clientproto.Area> data)
    {
        base.LoadAreas(sceneId, data);
        _orderedAreas = [.. All.OrderBy(area => area.LevelLimit).ThenBy(area => area.Id)];
    }

    public override void RemoveAllAreas()
    {
        base.RemoveAllAreas();
        _orderedAreas.Clear();
    }

    public override IEnumerable<Area> GetAreas(AreaType areaType) => _orderedAreas;

    /// <summary>Land for sale is skipped, because it stays locked and would take the place of the next areas for good.</summary>
    public override bool IsAboutToUnlockArea(int areaId) =>
        _orderedAreas
            .Where(area => area is { PayId: <= 0, State: AreaState.Locked })
            .Take(AboutToUnlockCount)
            .Any(area => area.Id == areaId);

    public override void OnAfterEnterScene() => TryUnlockedArea();

    public override void OnSceneLevelChange() => TryUnlockedArea();

    public override void OnNpcAdd() => TryUnlockedArea();

    /// <summary>Moves the camera to the first area that has become affordable, once per area.</summary>
    public override void OnSceneKeyChange()
    {
        int keys = Scene.CurrentKey;
        if (_orderedAreas.Find(area => area is { State: AreaState.Unactivated, KeyView: false } && area.Keys <= keys) is not { } area)
            return;
        area.KeyView = true;
        GameEvents.Dispatch(EventIdDef.SceneMovingTowardsFog, area.Id);
    }

    protected override IEnumerable<Area> GetCandidates(AreaType areaType) => _orderedAreas;

    protected override bool CanActivate(Area area) => area.State != AreaState.Activated;

    protected override bool Pay(Area area) => Scene.SubtractionResources(ResourceType.Key, area.Keys);

    protected override void OnActivated(Area area)
    {
        TryUnlockedArea();
        HotfixApp
            .GetModule<PlayerActionReportModule>()
            .AddActionRecord(
                new PARActiveArea
                {
                    AreaId = area.Id,
                    KeyCost = area.Keys,
                    KeyTotal = Scene.CurrentKey,
                }
            );
    }

    /// <summary>Only the first unlocked area is announced, because the camera can move to only one.</summary>
    private void TryUnlockedArea()
    {
        bool hasUnlocked = false;
        foreach (var area in GetNextCanActiveAreas())
        {
            if (area.State != AreaState.Locked)
                continue;
            SetAreaUnactivated(area, createGoodsView: false);
            if (!hasUnlocked)
                GameEvents.Dispatch(EventIdDef.AreaUnlocked, area);
            hasUnlocked = true;
        }
        if (hasUnlocked)
            GameEvents.Dispatch(EventIdDef.FogUpdate);
    }

    /// <summary>
    /// Returns the locked areas with the lowest level limit. An area that waits for light or for an islander ends the search.
    /// </summary>
    private List<Area> GetNextCanActiveAreas()
    {
        var found = new List<Area>();
        int level = Scene.CurrentLevel,
            band = 0;
        var npcs = HotfixApp.GetModule<NpcModule>();
        foreach (var area in _orderedAreas.Where(area => area.PayId <= 0))
        {
            if (area.LevelLimit > level || area.UnlockNpc > 0 && !npcs.IsNpcUnlock(area.UnlockNpc) || area.State == AreaState.Unactivated)
                break;
            if (area.State == AreaState.Activated || band != 0 && area.LevelLimit != band)
                continue;
            found.Add(area);
            band = area.LevelLimit;
        }
        return found;
    }
}
