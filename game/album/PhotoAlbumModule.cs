using Clientproto;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// The album has one entry for each merge chain. For each goods of a chain it records whether the player has met it and claimed its reward.
/// </summary>
public sealed partial class PhotoAlbumModule : ModuleBase, ISavesState
{
    public enum State
    {
        Received = 0,

        /// <summary>Met on the board; the reward waits.</summary>
        Available = 1,

        /// <summary>Never met.</summary>
        UnClaimable = 2,
    }

    /// <summary>The tabs.</summary>
    public enum PhotoAlbumType
    {
        None = 0,
        Npc = 1,
        Building = 2,
        Crops = 3,
        ResourceTree = 4,
        TreasureChest = 5,
        Currencies = 6,
        Activity = 7,
        ViceIslandCommon = 8,
        ViceIslandGeneral = 9,
        ViceIslandPrecious = 10,
        ActBuilding = 11,
        ActBox = 12,
    }

    /// <param name="Reward">Gold.</param>
    public readonly record struct GoodsInfo(GoodsConf_Goods_Record Config, int State, int Reward, PhotoAlbumType AlbumType);

    public readonly record struct StateChangeContext(int Id, int BeforeState, int CurrentState);

    private readonly Dictionary<int, GoodsInfo> _goodsInfo = [];

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnEnterScene(IEvent e)
    {
        if (!e.TryGetContext<LoadSceneContext>(out var island) || !island.FirstLoad)
            return;
        foreach (var (goodsId, isReceived) in island.Data.Handbook)
            RestoreState(goodsId, isReceived ? State.Received : State.Available);
        if (island.Data.Handbook.Count == 0) // an older save
            foreach (var item in island.Data.ItemList)
                Meet(item.Index);
    }

    [Event(EventIdDef.GoodsAdd)]
    public void OnGoodsAdded(IEvent e)
    {
        if (e.TryGetContext(out ulong entityId))
            Meet(entityId);
    }

    [Event(EventIdDef.GoodsViewUpdate)]
    public void OnGoodsViewUpdate(IEvent e)
    {
        if (e.TryGetContext<IEnumerable<ulong>>(out var entityIds))
            foreach (ulong entityId in entityIds)
                Meet(entityId);
    }

    /// <summary>Every upload holds the whole album, because some goods of one island's album also lie on the others.</summary>
    public void Save(SetData state)
    {
        foreach (int sceneId in _handScene.Select(row => row.Scene).Distinct())
            state.Scene.Handbook.MergeFrom(GetGoodsStateBySceneId(sceneId));
    }

    /// <summary>The goods of an island's album that the player has met; true where the reward is taken.</summary>
    public Dictionary<int, bool> GetGoodsStateBySceneId(int sceneId) =>
        _handScene
            .Where(row => row.Scene == sceneId)
            .SelectMany(row => GetGoodsList(row.Id))
            .Where(IsMet)
            .Distinct()
            .ToDictionary(goodsId => goodsId, goodsId => HasState(goodsId, State.Received));

    /// <summary>Sets the state without refusing any transition. Goods that are not in the album are ignored.</summary>
    public void SetState(int id, int state)
    {
        if (!_goodsInfo.TryGetValue(id, out var goods) || goods.State == state)
            return;
        _goodsInfo[id] = goods with { State = state };
        GameEvents.Dispatch(EventIdDef.HandBookStateChange, new StateChangeContext(id, goods.State, state));
    }

    /// <summary>
    /// Applies a state from an island's save. That save may be older than another island's, so a claimed reward stays claimed.
    /// </summary>
    public void RestoreState(int goodsId, State state)
    {
        if (!HasState(goodsId, State.Received))
            SetState(goodsId, (int)state);
    }

    /// <summary>The goods must be in the album, as for <see cref="GetGoodInfo"/> and <see cref="GetType(int)"/>.</summary>
    public int GetState(int id) => _goodsInfo[id].State;

    /// <summary>-1 for goods that are not in the album.</summary>
    public int TryGetState(int id) => _goodsInfo.TryGetValue(id, out var goods) ? goods.State : -1;

    public bool HasState(int goodsId, State state) => TryGetState(goodsId) == (int)state;

    public bool IsMet(int goodsId) => (State)TryGetState(goodsId) is State.Received or State.Available;

    public bool IsCharacterUnlocked(int goodsId) => IsMet(goodsId);

    public GoodsInfo GetGoodInfo(int id) => _goodsInfo[id];

    /// <summary>The <see cref="GoodsTypeDef"/> of the goods.</summary>
    public int GetType(int id) => _goodsInfo[id].Config.GoodType;

    public PhotoAlbumType GetAlbumType(int goodsId) => _goodsInfo.GetValueOrDefault(goodsId).AlbumType;

    public int GetAwardCount(int id)
    {
        if (!_goodsInfo.TryGetValue(id, out var goods))
            Logger.Error(LogTagDef.Config, "PhotoAlbumModule cannot get GoodsInfo! GoodsId is {0}", id);
        return goods.Reward;
    }

    public string GetNpcIconPath(int id) => NpcUtils.GetNpcIconPath(id);

    public string GetNpcAnimationPath(int id) => NpcUtils.GetNpcDrawPath(id);

    /// <summary>Meets the items of an area whose fog was still lifting when the player left the island or closed the game.</summary>
    private void MeetItemsOnBoard() => GetModule<GoodsModule>().GetAllGoods().ForEach(Meet);

    /// <summary>
    /// Marks an item's goods as met, unless the item is locked or lies under fog. With an islander, all his or her keepsakes count as met,
    /// because they never drop again.
    /// </summary>
    private void Meet(ulong entityId)
    {
        var item = HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);
        if (item is not { State: GoodsState.Normal })
            return;
        if (item.GoodsType == GoodsTypeDef.Character)
            FindGoodsIdList(item.GoodsId)?.SkipLast(1).ToList().ForEach(goodsId => RestoreState(goodsId, State.Available));
        if (!HasState(item.GoodsId, State.UnClaimable))
            return;
        SetState(item.GoodsId, (int)State.Available);
        GameEvents.Dispatch(EventIdDef.HandBookUnlockNewGoods, entityId);
    }
}
