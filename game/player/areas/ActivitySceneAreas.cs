/*
 * Unlocks festival areas by the goods that appear, using an id-sorted copy of the base's areas for
 * the lookup and as candidates. OnAddGoods takes an area from Locked to Unactivated, the one state
 * that CanActivate accepts.
 */
namespace Hotfix.Game.Modules;

/// <summary>The areas of a festival island. Each one unlocks when a certain item appears, and opening it is free.</summary>
public sealed class ActivitySceneAreas : SceneAreas
{
    private List<Area> _areas = [];

    public override void LoadAreas(int sceneId, IEnumerable<Clientproto.Area> data)
    {
        base.LoadAreas(sceneId, data);
        // Must follow the base call, since All is read here.
        _areas = [.. All.OrderBy(area => area.Id)];
    }

    public override void RemoveAllAreas()
    {
        base.RemoveAllAreas();
        _areas.Clear();
    }

    public override void OnAddGoods(int goodsId)
    {
        // Tests the lowest area id with this UnlockNpc; a repeated item does nothing once that
        // area has left Locked.
        if (_areas.Find(area => area.UnlockNpc == goodsId) is not { State: AreaState.Locked } area)
            return;
        SetAreaUnactivated(area, createGoodsView: false);
        GameEvents.Dispatch(EventIdDef.AreaUnlocked, area);
        GameEvents.Dispatch(EventIdDef.FogUpdate);
    }

    protected override IEnumerable<Area> GetCandidates(AreaType areaType) => _areas;

    protected override bool CanActivate(Area area) => area.State == AreaState.Unactivated;
}
