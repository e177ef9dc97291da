using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Common.Utils;

/// <summary>What the tables say of the halls of the second island.</summary>
public static class ExhibitionHallUtils
{
    public static ViceIsland_Hallproduce_Record? GetExhibitionLevelRecord(int exhibitionId, int level) =>
        GameTables.Reader.TryGetRecord<ViceIsland_Hallproduce_Record>("HallId", exhibitionId, "Stage", level, out var row) ? row : null;

    /// <summary>A reward text, or an empty one.</summary>
    public static string ParseCastleLevelReward(int exhibitionId, int level) => GetExhibitionLevelRecord(exhibitionId, level)?.Reward ?? "";
}
