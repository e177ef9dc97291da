using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Common.Utils;

/// <summary>The tables and the production state of the halls of Murmur Isle.</summary>
public static class ExhibitionHallUtils
{
    public static ViceIsland_Hallproduce_Record? GetExhibitionLevelRecord(int exhibitionId, int level) =>
        GameTables.Reader.TryGetRecord<ViceIsland_Hallproduce_Record>("HallId", exhibitionId, "Stage", level, out var row) ? row : null;

    /// <summary>The row of the level that a hall has now.</summary>
    public static ViceIsland_Hallproduce_Record? GetLevelRecord(GoodsEntity hall) =>
        GetExhibitionLevelRecord(hall.GoodsId, hall.GetIntProperty(GoodsPropertyType.ExhibitionLevel));

    /// <summary>All levels of a hall.</summary>
    public static List<ViceIsland_Hallproduce_Record> GeExhibitionLevelUpRecords(int exhibitionId)
    {
        var rows = new List<ViceIsland_Hallproduce_Record>();
        GameTables.Reader.TraverseRecords<ViceIsland_Hallproduce_Record>("HallId", exhibitionId, rows.Add);
        return rows;
    }

    /// <summary>Returns the merge chain that leads to the treasure which raises a hall.</summary>
    public static List<int> GetMergeExhibitionGoodsItems(int exhibitionId) =>
        GameTables.Reader.TryGetRecord<ViceIsland_HallLevelUpDisplay_Record>("HallId", exhibitionId, out var row)
            ? TableNumber.WholeList(row.Display, '|')
            : [];

    /// <summary>Returns the reward text of a level; empty when there is no such level.</summary>
    public static string ParseCastleLevelReward(int exhibitionId, int level) => GetExhibitionLevelRecord(exhibitionId, level)?.Reward ?? "";

    /// <summary>The rewards of a level, up to the first one that cannot be read.</summary>
    public static List<ExhibitionHallAddGoodsContext> ParseCastleLevelRewardItems(int exhibitionId, int level)
    {
        var rewards = new List<ExhibitionHallAddGoodsContext>();
        foreach (string item in GetExhibitionLevelRecord(exhibitionId, level)?.Reward.Split('|') ?? [])
        {
            if (item.Split('_') is not [var typeText, var numText, var idText])
            {
                Logger.Error(LogTagDef.Config, "ResourcesConf_CastleDisplay_Record Config Error,CastleId:{0}", exhibitionId);
                break;
            }
            if (
                TableNumber.Whole(typeText) is not { } type
                || TableNumber.Whole(idText) is not { } id
                || TableNumber.Whole(numText) is not { } num
            )
            {
                Logger.Error(
                    LogTagDef.Config,
                    "ResourcesConf_CastleDisplay_Record Config Error,Int.TryParse Failed,CastleId:{0}",
                    exhibitionId
                );
                break;
            }
            Logger.Info(LogTagDef.Config, "rewardType: {0}, resourceId: {1}, resourceNum: {2}", type, id, num);
            rewards.Add(new((RewardTypeDef)type, id, num));
        }
        return rewards;
    }

    /// <summary>When the present production ends, by the server's clock.</summary>
    public static long GetEndTime(GoodsEntity hall) =>
        hall.GetLongProperty(GoodsPropertyType.ExhibitionLastRecvTime) + hall.GetIntProperty(GoodsPropertyType.ExhibitionRecvInterval);

    /// <summary>Whether resources or goods wait to be collected.</summary>
    public static bool HasReward(GoodsEntity hall) => hall.GetIntProperty(GoodsPropertyType.HasReward) == 1 || hall.HasDrops();
}
