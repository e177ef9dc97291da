using Clientproto;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>
/// Polishing on Murmur Isle: the kits in hand, the treasures marked for polishing, and the points towards the prize. No more are marked than
/// there are kits.
/// </summary>
public sealed class MaintainModule : MysteryModule
{
    /// <summary>The lesson that teaches polishing.</summary>
    public const int GroupId = 11;

    /// <summary>Points for the first prize, which the lesson's one polish earns.</summary>
    private const int GuidePointMax = 2;
    private const float CheckInterval = 5;

    /// <summary>Where the treasure of the lesson stands.</summary>
    private static readonly Cell _fixGrid = new(-8, -2);

    private readonly List<ulong> _currentMaintainEntities = [];
    private int _maintainPoint,
        _maintainItemNum,
        _maintainPointMax,
        _timer;

    /// <summary>Whether the prize can be taken. A maximum below 1 is never reached.</summary>
    public bool IsPointFull => _maintainPointMax > 0 && _maintainPoint >= _maintainPointMax;

    private static int MaxMaintainCount => FunctionUtils.GetIntValue(FunctionIdDef.MaintainMaxNumber);
    private static bool IsGuideComplete => GetModule<GuideModule>().GuideGroupIsComplete(GroupId);
    private static GoodsModule Goods => GetModule<GoodsModule>();

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (GetLoadedRecord(e) is { } record)
            (_maintainPoint, _maintainItemNum) = (record.MaintainPoint, record.MaintainItemNum);
    }

    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e)
    {
        StopTimer();
        _currentMaintainEntities.Clear();
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (!IsOnMystery)
            return;
        FilterMaintainGoods();
        StartTimer();
    }

    public int GetMaintainPoint() => _maintainPoint;

    public int GetMaintainItemNum() => _maintainItemNum;

    public int GetMaintainPointMax() => _maintainPointMax;

    /// <summary>Whether the treasure is marked for polishing.</summary>
    public bool EntityIsMaintain(ulong entityId) => _currentMaintainEntities.Contains(entityId);

    public void RemoveMaintainGoods(ulong entityId) => _currentMaintainEntities.Remove(entityId);

    /// <summary>Adds a collected polishing kit. False for any other item.</summary>
    public bool AddMaintainItem(GoodsEntity item)
    {
        if (item.GoodsType != GoodsTypeDef.MaintainItem)
            return false;
        _maintainItemNum++;
        FilterMaintainGoods();
        return true;
    }

    /// <summary>Uses a kit and adds the points for a polish that <see cref="GoodsModule.MaintainArtGoods"/> has allowed.</summary>
    public void ArtGoodsMaintenance(ulong entityId)
    {
        _maintainItemNum--;
        _maintainPoint += FunctionUtils.GetIntValue(FunctionIdDef.MaintainAddScore);
        RemoveMaintainGoods(entityId);
        FilterMaintainGoods();
    }

    public void OnGoodsEntityRemoved(List<ulong> entityIds)
    {
        if (entityIds.Count == 0)
            return;
        entityIds.ForEach(RemoveMaintainGoods);
        FilterMaintainGoods();
    }

    public void OnNewGoodsEntityAdd() => FilterMaintainGoods();

    public void ResetPointMax(bool isGuideComplete) =>
        _maintainPointMax = isGuideComplete || IsGuideComplete ? FunctionUtils.GetIntValue(FunctionIdDef.MaintainScoreMax) : GuidePointMax;

    /// <summary>Gives the prize near a cell, or in a bubble when the board is full. Points beyond the maximum are kept.</summary>
    public bool OnReceiveScoreReward(Cell start)
    {
        if (!IsPointFull)
            return false;
        int goodsId = FunctionUtils.GetIntValue(FunctionIdDef.MaintainScoreReward);
        if (!CreateRewardGoods(goodsId, start, out var cell))
            GetModule<BubbleModule>().CreateBubbleToScene([goodsId], UILevel.GetLocalPositionByScreenCenter(UILevel.Object));
        else if (!IsGuideComplete)
            GameEvents.Dispatch(EventIdDef.MoveCameraLookTiles, cell);
        _maintainPoint -= _maintainPointMax;
        ResetPointMax(isGuideComplete: true);
        return true;
    }

    protected override void Save(ViceIsland record) => (record.MaintainPoint, record.MaintainItemNum) = (_maintainPoint, _maintainItemNum);

    private static bool CreateRewardGoods(int goodsId, Cell start, out Cell cell)
    {
        if (!Goods.FindNearBySpace(start, out cell))
            return false;
        Goods.AddSingleGoods(goodsId, cell, isPlayAppearAnim: false, dropEffect: true);
        GameEvents.Dispatch(EventIdDef.DropGoodsEffect, new DropGoodsContext(0, start, [goodsId], [cell]));
        return true;
    }

    /// <summary>Treasures become due by the clock, which raises no event.</summary>
    private void StartTimer()
    {
        StopTimer();
        _timer = LoopCall(CheckInterval, FilterMaintainGoods);
    }

    private void StopTimer()
    {
        RemoveTimer(_timer);
        _timer = 0;
    }

    /// <summary>Marks treasures that are due, at random, until the kits or the limit are reached.</summary>
    private void FilterMaintainGoods()
    {
        FilterSpecialArtGoods();
        if (!CanMarkMore())
            return;
        var due = Goods.FilterAllArtGoods().FindAll(art => !EntityIsMaintain(art.EntityId));
        while (due.Count > 0 && CanMarkMore())
        {
            int index = RandomUtils.Range(0, due.Count);
            Mark(due[index].EntityId);
            due.RemoveAt(index);
        }
    }

    /// <summary>The lesson points at one treasure, so that treasure is marked first, even if it is not due.</summary>
    private void FilterSpecialArtGoods()
    {
        if (_maintainItemNum <= _currentMaintainEntities.Count || IsGuideComplete)
            return;
        var item = GoodsModule.GetGoods(Goods.GetGoodsByLocation(_fixGrid));
        if (item is { GoodsType: GoodsTypeDef.ExhibitionActiveGoods } && !EntityIsMaintain(item.EntityId))
            Mark(item.EntityId);
    }

    private bool CanMarkMore() => _currentMaintainEntities.Count < _maintainItemNum && _currentMaintainEntities.Count < MaxMaintainCount;

    private void Mark(ulong entityId)
    {
        _currentMaintainEntities.Add(entityId);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, entityId);
    }
}
