using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>
/// An exhibition hall gains a level with each new treasure. It produces once per interval; the next interval starts when all is collected.
/// </summary>
public sealed partial class GoodsModule
{
    public void ActiveOrLevelUpExhibition(GoodsEntity art)
    {
        if (art.GoodsType == GoodsTypeDef.ExhibitionActiveGoods && GoodsUtils.GetGoodsConfig(art.GoodsId) is { ResourceId: > 0 } row)
            FilterByGoodsId(row.ResourceId).ForEach(ActiveOrLevelUp);
    }

    /// <summary>Raises a hall by one level. A hall that reaches its first level produces at once.</summary>
    public void ActiveOrLevelUp(GoodsEntity exhibition)
    {
        if (exhibition.GoodsType != GoodsTypeDef.Exhibition)
            return;
        int current = exhibition.GetIntProperty(GoodsPropertyType.ExhibitionLevel);
        int level = AddExhibitionNewLevel(exhibition.GoodsId, current);
        if (level < 1)
            return;
        exhibition.SetIntProperty(GoodsPropertyType.ExhibitionLevel, level);
        if (current < 1)
            ExhibitionCreateGoods(exhibition, isPay: false);
        else if (level > current && exhibition.State == GoodsState.Normal)
            GameEvents.Dispatch(
                EventIdDef.LevelUpEffect,
                new LevelUpContext(exhibition.EntityId, exhibition.GetStringProperty(GoodsPropertyType.GoodsName), level - current)
            );
    }

    /// <summary>The next level, at most the highest one; 0 for a hall without rows.</summary>
    public static int AddExhibitionNewLevel(int hallId, int current) =>
        Math.Min(ExhibitionHallUtils.GeExhibitionLevelUpRecords(hallId).FirstOrDefault()?.StageMax ?? 0, current + 1);

    /// <summary>Fills the hall with the reward of its level, when its time has come or was paid for.</summary>
    public void ExhibitionCreateGoods(GoodsEntity exhibition, bool isPay)
    {
        if (
            !isPay && ServerClock.Now < ExhibitionHallUtils.GetEndTime(exhibition)
            || ExhibitionHallUtils.GetLevelRecord(exhibition) is not { } row
        )
            return;
        exhibition.DropItems = new(
            ExhibitionHallUtils
                .ParseCastleLevelRewardItems(row.HallId, row.Stage)
                .Where(reward => reward.RewardType == RewardTypeDef.Goods)
                .SelectMany(reward => Enumerable.Repeat(reward.ResourceId, reward.ResourceNum))
        );
        exhibition.SetIntProperty(GoodsPropertyType.HasReward, 1);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, exhibition.EntityId);
    }

    /// <summary>Grants the resources of a waiting reward, once. Its goods are dropped separately.</summary>
    public void TakeExhibitionResources(GoodsEntity exhibition)
    {
        if (exhibition.GetIntProperty(GoodsPropertyType.HasReward) != 1)
            return;
        exhibition.SetIntProperty(GoodsPropertyType.HasReward, 0);
        if (ExhibitionHallUtils.GetLevelRecord(exhibition) is { Reward.Length: > 0 } row)
            RewardUtils.AddRewardsV3(row.Reward, exhibition.EntityId);
    }

    /// <summary>Starts the next interval, unless something still waits to be collected.</summary>
    public void ReceiveExhibitionGoodsReward(GoodsEntity exhibition)
    {
        if (ExhibitionHallUtils.HasReward(exhibition) || ExhibitionHallUtils.GetLevelRecord(exhibition) is not { } row)
            return;
        exhibition.SetLongProperty(GoodsPropertyType.ExhibitionLastRecvTime, ServerClock.Now);
        exhibition.SetIntProperty(GoodsPropertyType.ExhibitionRecvInterval, row.IntervalTime);
    }

    public bool ExhibitionAddSpeed(GoodsEntity exhibition, int seconds)
    {
        if (exhibition.GoodsType != GoodsTypeDef.Exhibition)
            return false;
        exhibition.CorrectStart(GoodsPropertyType.ExhibitionLastRecvTime);
        int interval = exhibition.GetIntProperty(GoodsPropertyType.ExhibitionRecvInterval);
        exhibition.SetIntProperty(GoodsPropertyType.ExhibitionRecvInterval, Math.Max(0, interval - seconds));
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, exhibition.EntityId);
        return true;
    }

    /// <summary>Whether the board holds all that a text such as "101|2_102|1" asks for: goods id and count, pair after pair.</summary>
    public bool IsContainerGoods(string requirements)
    {
        if (TryFindMissingGoods(requirements, out int missing))
            return missing == 0;
        Logger.Error(LogTagDef.View, "Exhibition Goods Config Error,string:{0}", requirements);
        return false;
    }

    /// <summary>The first goods id in a requirements text of which the board holds too few, or 0.</summary>
    public int GetContainerGoods(string requirements) => TryFindMissingGoods(requirements, out int missing) ? missing : 0;

    /// <summary>False when a pair cannot be read before a missing one is found.</summary>
    private bool TryFindMissingGoods(string requirements, out int missing)
    {
        missing = 0;
        foreach (string pair in requirements.Split('_'))
        {
            if (
                pair.Split('|') is not [var id, var number]
                || TableNumber.Whole(id) is not { } goodsId
                || TableNumber.Whole(number) is not { } count
            )
                return false;
            if (FilterByGoodsId(goodsId).Count >= count)
                continue;
            missing = goodsId;
            break;
        }
        return true;
    }
}
