using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

/// <summary>
/// Look-ups in the mine tables. An item stores the stars that it has completed, and its row is that of the next star. A mine with all its
/// stars stays at the last stage of the last star.
/// </summary>
public static partial class GoodsUtils
{
    public static int GetMineralMaxLevel(int goodsId) =>
        MaxOf<ResourcesConf_Mine_Record>(row => row.StarLevel, "MineId", goodsId)?.StarLevel ?? 0;

    /// <summary>Returns the row of the last stage of the star that the mine is working towards.</summary>
    public static ResourcesConf_Mine_Record? GetMineralCurrentLevelMaxStage(int goodsId, int starLevel)
    {
        int star = Math.Min(starLevel + 1, GetMineralMaxLevel(goodsId));
        return MaxOf<ResourcesConf_Mine_Record>(row => row.Starstage, "MineId", goodsId, "StarLevel", star);
    }

    public static ResourcesConf_Mine_Record? GetMineralStarRecode(int goodsId, int starLevel, int stage)
    {
        if (starLevel >= GetMineralMaxLevel(goodsId))
            return GetMineralCurrentLevelMaxStage(goodsId, starLevel);
        GameTables.Reader.TryGetRecord<ResourcesConf_Mine_Record>(
            "MineId",
            goodsId,
            "StarLevel",
            starLevel + 1,
            "Starstage",
            stage,
            out var row
        );
        return row;
    }

    public static int GetMineralBuildingMaxLevel(int goodsId) =>
        MaxOf<ResourcesConf_MineBuild_Record>(row => row.StarLevel, "MineId", goodsId)?.StarLevel ?? 0;

    public static ResourcesConf_MineBuild_Record? GetMineralBuildingMaxStage(int goodsId, int starLevel) =>
        MaxOf<ResourcesConf_MineBuild_Record>(row => row.Starstage, "MineId", goodsId, "StarLevel", starLevel);

    public static ResourcesConf_MineBuild_Record? GetMineralBuildingRecord(int goodsId, int starLevel, int stage)
    {
        int max = GetMineralBuildingMaxLevel(goodsId);
        if (starLevel >= max)
            return GetMineralBuildingMaxStage(goodsId, max);
        GameTables.Reader.TryGetRecord<ResourcesConf_MineBuild_Record>(
            "MineId",
            goodsId,
            "StarLevel",
            starLevel + 1,
            "Starstage",
            stage,
            out var row
        );
        return row;
    }

    private static T? MaxOf<T>(Func<T, int> value, string key, int keyValue)
        where T : class
    {
        T? max = null;
        GameTables.Reader.TraverseRecords<T>(key, keyValue, row => max = max == null || value(row) >= value(max) ? row : max);
        return max;
    }

    private static T? MaxOf<T>(Func<T, int> value, string key1, int keyValue1, string key2, int keyValue2)
        where T : class
    {
        T? max = null;
        GameTables.Reader.TraverseRecords<T>(
            key1,
            keyValue1,
            key2,
            keyValue2,
            row => max = max == null || value(row) >= value(max) ? row : max
        );
        return max;
    }
}
