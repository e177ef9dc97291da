using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

/// <summary>The levels of castles.</summary>
public static class CastleUtils
{
    /// <summary>Null, with an error line, when the table lacks it.</summary>
    public static ResourcesConf_Castleproduce_Record? GetCastleLevelConfig(int castleId, int level)
    {
        if (!GameTables.Reader.TryGetRecord<ResourcesConf_Castleproduce_Record>("CastleId", castleId, "Stage", level, out var row))
            Logger.Error(LogTagDef.Config, "ResourcesConf_Castleproduce_Record Not Config,CastleId:{0},Level:{1}", castleId, level);
        return row;
    }
}
