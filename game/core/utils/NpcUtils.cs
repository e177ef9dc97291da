using GameEngine;
using Ostrel.Core.Utils;
using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Common.Utils;

/// <summary>Look-ups in the islanders' tables. A missing row logs an error and gives null.</summary>
public static class NpcUtils
{
    public static NpcConf_Npc_Record? GetNpcRecord(int npcId) =>
        GameTables.Reader.TryGetRecord<NpcConf_Npc_Record>("NpcId", npcId, out var row)
            ? row
            : Missing<NpcConf_Npc_Record>($"NpcId:{npcId}");

    public static NpcConf_Level_Record? GetLevelRecord(int level) =>
        GameTables.Reader.TryGetRecord<NpcConf_Level_Record>("Level", level, out var row)
            ? row
            : Missing<NpcConf_Level_Record>($"Level:{level}");

    public static NpcConf_ExpUp_Record? GetExpUpRecord(int npcId) =>
        GameTables.Reader.TryGetRecord<NpcConf_ExpUp_Record>("NpcId", npcId, out var row)
            ? row
            : Missing<NpcConf_ExpUp_Record>($"NpcId:{npcId}");

    public static NpcConf_Attribute_Record? GetAttributeRecord(int propertyId, int level) =>
        GameTables.Reader.TryGetRecord<NpcConf_Attribute_Record>("AttributeId", propertyId, "Level", level, out var row)
            ? row
            : Missing<NpcConf_Attribute_Record>($"PropertyId:{propertyId} Level:{level}");

    /// <summary>Returns an empty path for an unknown islander.</summary>
    public static string GetNpcIconPath(int npcId) => GetNpcRecord(npcId) is { } row ? PathUtils.Combine(PathDef.NpcDir, row.Icon) : "";

    public static string GetNpcDrawPath(int npcId) =>
        GetNpcRecord(npcId) is { } row ? PathUtils.Combine(PathDef.NpcDir, row.Animation) : "";

    private static T? Missing<T>(string key)
        where T : class
    {
        EngineLog.Error($"Cannot find {typeof(T).Name} by {key}!");
        return null;
    }
}
