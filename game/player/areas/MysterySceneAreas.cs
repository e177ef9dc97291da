namespace Hotfix.Game.Modules;

/// <summary>
/// The second island has a centre, which the player opens, and outer areas, which open by themselves as soon as the goods is known for which
/// each waits. None takes light.
/// </summary>
public sealed class MysterySceneAreas : SceneAreas
{
    private readonly List<Area> _centerAreas;
    private readonly List<Area> _outerAreas;

    public MysterySceneAreas(int sceneId, IEnumerable<Clientproto.Area> saved)
        : base(sceneId, saved)
    {
        var parts = All.OrderBy(area => area.Id).ToLookup(area => area.AreaType == AreaType.Center);
        (_centerAreas, _outerAreas) = ([.. parts[true]], [.. parts[false]]);
    }

    private static int Level => HotfixApp.GetModule<SceneModule>().CurrentLevel;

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
        foreach (var area in _outerAreas.Where(area => area.PayId <= 0).TakeWhile(area => area.LevelLimit <= level))
        {
            if (area.State != AreaState.Locked)
                continue;
            hasUnlocked = true;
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

    /// <summary>Whether the album has the goods, be its reward taken or not.</summary>
    private static bool IsKnown(int goodsId) => HotfixApp.GetModule<PhotoAlbumModule>().TryGetState(goodsId) is 0 or 1;
}
