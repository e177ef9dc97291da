namespace Hotfix.Game.Modules;

/// <summary>On a festival island each area waits for an item, and opening it costs nothing.</summary>
public sealed class ActivitySceneAreas : SceneAreas
{
    private readonly List<Area> _areas;

    public ActivitySceneAreas(int sceneId, IEnumerable<Clientproto.Area> saved)
        : base(sceneId, saved) => _areas = [.. All.OrderBy(area => area.Id)];

    public override void RemoveAllAreas()
    {
        base.RemoveAllAreas();
        _areas.Clear();
    }

    public override void OnAddGoods(int goodsId)
    {
        if (_areas.Find(area => area.UnlockNpc == goodsId) is not { State: AreaState.Locked } area)
            return;
        SetAreaUnactivated(area, createGoodsView: false);
        GameEvents.Dispatch(EventIdDef.AreaUnlocked, area);
        GameEvents.Dispatch(EventIdDef.FogUpdate);
    }

    protected override IEnumerable<Area> GetCandidates(AreaType areaType) => _areas;

    protected override bool CanActivate(Area area) => area.State == AreaState.Unactivated;
}
