/*
 * Keeps an island's centre and outer areas in separate lists, both in id order. Entering the
 * scene, a level change and a new islander all run the same pass, which unlocks outer areas within
 * the level and opens at once those whose goods the album holds. Goods that enter the album later
 * open their area through OnNewGoods. Both automatic paths end in ActivateByItself, which applies
 * the same CanActivate check as the base class's ActiveArea.
 */
namespace Hotfix.Game.Modules;

/// <summary>
/// The areas of the second island. The player opens the centre areas with keys; an outer area opens by itself once its goods is in the
/// album.
/// </summary>
public sealed class MysterySceneAreas : SceneAreas
{
    private List<Area> _centerAreas = [];
    private List<Area> _outerAreas = [];

    private static int Level => HotfixApp.GetModule<SceneModule>().CurrentLevel;

    public override void LoadAreas(int sceneId, IEnumerable<Clientproto.Area> data)
    {
        base.LoadAreas(sceneId, data);

        // Every type other than Center lands in the outer list. A lookup gives an empty group for
        // a missing key, so an island without centre areas gets an empty list.
        var parts = All.OrderBy(area => area.Id).ToLookup(area => area.AreaType == AreaType.Center);
        (_centerAreas, _outerAreas) = ([.. parts[true]], [.. parts[false]]);
    }

    public override void RemoveAllAreas()
    {
        base.RemoveAllAreas();
        _centerAreas.Clear();
        _outerAreas.Clear();
    }

    public override IEnumerable<Area> GetAreas(AreaType areaType) =>
        areaType is AreaType.Center or AreaType.Outer ? GetCandidates(areaType) : All;

    public override bool IsAboutToUnlockArea(int areaId) => _outerAreas.Exists(area => area.Id == areaId && area.State == AreaState.Locked);

    public override void OnAfterEnterScene() => TryUnlockedArea();

    public override void OnSceneLevelChange() => TryUnlockedArea();

    public override void OnNpcAdd() => TryUnlockedArea();

    public override void OnNewGoods(int goodsId)
    {
        // UnlockNpc holds a goods id here. If the area is still locked, nothing opens now; the
        // unlock pass finds the goods in the album later.
        if (_outerAreas.Find(area => area.UnlockNpc == goodsId && area.LevelLimit <= Level) is { } area)
            ActivateByItself(area);
    }

    protected override IEnumerable<Area> GetCandidates(AreaType areaType) =>
        areaType switch
        {
            AreaType.Center => _centerAreas,
            AreaType.Outer => _outerAreas,
            _ => [],
        };

    protected override bool CanActivate(Area area) => area.State == AreaState.Unactivated && Level >= area.LevelLimit;

    private void TryUnlockedArea()
    {
        int level = Level;
        bool hasUnlocked = false;
        // The pass stops at the first area above the level: with limits 3, 6, 4 in id order and
        // level 5, only the first unlocks.
        foreach (var area in _outerAreas.Where(area => area.PayId <= 0).TakeWhile(area => area.LevelLimit <= level))
        {
            if (area.State != AreaState.Locked)
                continue;
            hasUnlocked = true;
            // Unlocking comes first, because CanActivate refuses an area that is still locked.
            SetAreaUnactivated(area, createGoodsView: true);
            GameEvents.Dispatch(EventIdDef.AreaUnlocked, area);
            if (area.AreaType == AreaType.Outer && IsKnown(area.UnlockNpc))
                ActivateByItself(area);
        }
        if (hasUnlocked)
            GameEvents.Dispatch(EventIdDef.FogUpdate);
    }

    private void ActivateByItself(Area area)
    {
        if (!CanActivate(area))
            return;
        Activate(area);
        GameEvents.Dispatch(EventIdDef.SceneRemoveFog, area.Id);
    }

    /// <summary>Whether the goods is in the album, with its reward claimed or not.</summary>
    private static bool IsKnown(int goodsId) => HotfixApp.GetModule<PhotoAlbumModule>().TryGetState(goodsId) is 0 or 1;
}
