using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

/// <summary>Reads the castle tables. The id of a castle is its goods id.</summary>
public static class CastleUtils
{
    /// <summary>Logs an error and returns null when the table has no such row.</summary>
    public static ResourcesConf_Castleproduce_Record? GetCastleLevelConfig(int castleId, int level)
    {
        if (!GameTables.Reader.TryGetRecord<ResourcesConf_Castleproduce_Record>("CastleId", castleId, "Stage", level, out var row))
            Logger.Error(LogTagDef.Config, "ResourcesConf_Castleproduce_Record Not Config,CastleId:{0},Level:{1}", castleId, level);
        return row;
    }

    /// <summary>The row of the level that the castle has now.</summary>
    public static ResourcesConf_Castleproduce_Record? GetCastleLevelConfig(GoodsEntity castle) =>
        GetCastleLevelConfig(castle.GoodsId, GetLevel(castle));

    public static ResourcesConf_CastleDisplay_Record? GetCastleDisplayRecord(int castleId) =>
        GameTables.Reader.TryGetRecord<ResourcesConf_CastleDisplay_Record>("CastleId", castleId, out var row) ? row : null;

    public static int GetLevel(GoodsEntity castle) => castle.GetIntProperty(GoodsPropertyType.CastleLevel, 1);

    public static bool IsTopLevel(GoodsEntity castle) => GetCastleLevelConfig(castle) is { } row && GetLevel(castle) >= row.StageMax;

    /// <summary>The server time from which the castle can produce again; 0 if it has never produced.</summary>
    public static long GetRestEnd(GoodsEntity castle) =>
        castle.GetLongProperty(GoodsPropertyType.CastleRecvTime) is > 0 and var collected
            ? collected + castle.GetIntProperty(GoodsPropertyType.CastleRecvIntervalTime)
            : 0;

    /// <summary>The rewards by level, without malformed entries. Null for a castle without a display row.</summary>
    public static Dictionary<int, List<CastleAddGoodsContext>>? ParseCastleAllLevelRewardItems(int castleId) =>
        GetCastleDisplayRecord(castleId)
            ?.RewardDisplay.Split('|')
            .Select(entry => ParseReward(castleId, entry, level: null))
            .OfType<CastleAddGoodsContext>()
            .GroupBy(reward => reward.Level)
            .ToDictionary(rewards => rewards.Key, rewards => rewards.ToList());

    /// <summary>The rewards of one level, up to the first bad entry.</summary>
    public static List<CastleAddGoodsContext> ParseCastleLevelRewardItems(int castleId, int curLevel) =>
        GetCastleDisplayRecord(castleId) is null || GetCastleLevelConfig(castleId, curLevel) is not { } row
            ? []
            :
            [
                .. row
                    .RewardDisplay.Split('|')
                    .Select(entry => ParseReward(castleId, entry, curLevel))
                    .TakeWhile(reward => reward is not null)
                    .OfType<CastleAddGoodsContext>(),
            ];

    /// <summary>The rewards of the next level with their increase. The top level gives its own.</summary>
    public static List<CastleAddGoodsContext> ParseNextLevelGoodsAndAddGoods(int castleId, int curLevel)
    {
        var current = ParseCastleLevelRewardItems(castleId, curLevel);
        if (GetCastleLevelConfig(castleId, curLevel) is not { } row || curLevel >= row.StageMax)
            return current;
        return ParseCastleLevelRewardItems(castleId, curLevel + 1)
            .ConvertAll(next =>
                next with
                {
                    AddGoodsCount = next.GoodsCount - (current.Find(now => now.GoodsId == next.GoodsId)?.GoodsCount ?? 0),
                }
            );
    }

    /// <summary>The goods that give the castle experience.</summary>
    public static List<int> ParseCastleAddExpItems(int castleId) => ParseGoodsString(GetCastleDisplayRecord(castleId)?.LevelDisplay ?? "");

    /// <summary>Parses goods ids joined by "_". Parts that are not numbers are skipped.</summary>
    public static List<int> ParseGoodsString(string text) => TableNumber.WholeList(text, '_');

    /// <summary>Parses "level_goods_count". When a level is passed, the first part is ignored.</summary>
    private static CastleAddGoodsContext? ParseReward(int castleId, string entry, int? level)
    {
        if (entry.Split('_') is not [var first, var second, var third])
        {
            Logger.Error(LogTagDef.Config, "ResourcesConf_CastleDisplay_Record Config Error,CastleId:{0}", castleId);
            return null;
        }
        level ??= TableNumber.Whole(first);
        if (level is not null && TableNumber.Whole(second) is { } goodsId && TableNumber.Whole(third) is { } count)
            return new(level.Value, goodsId, count);
        Logger.Error(LogTagDef.Config, "ResourcesConf_CastleDisplay_Record Config Error,Int.TryParse Failed,CastleId:{0}", castleId);
        return null;
    }
}
