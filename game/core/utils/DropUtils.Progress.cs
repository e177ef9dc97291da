using Hotfix.Game.Modules;
using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

/// <summary>
/// Drop ids that follow the player's progress. The columns of these tables are lists by key, and the table of the box or tree holds the key.
/// </summary>
public static partial class DropUtils
{
    /// <summary>By the islander who is to come home next.</summary>
    public static List<int> GetCharacterDropIdBySource(DropSourceType source, int key)
    {
        int character = HotfixApp.GetModule<NpcModule>().SearchCurrentMergeCharacter();
        return character > 0 && GameTables.Reader.TryGetRecord<ResourcesConf_Npc_Record>("Npc", character, out var row)
            ? Choose(
                key,
                source switch
                {
                    DropSourceType.HeroBox => row.HeroReward,
                    DropSourceType.ResourcesTree => row.TreesReward,
                    DropSourceType.Box => row.BoxReward,
                    _ => null,
                }
            )
            : [];
    }

    /// <summary>By the level of the island: seeds of the crops that are known.</summary>
    public static List<int> GetCropDropBySourcesType(DropSourceType source, int key) =>
        GameTables.Reader.TryGetRecord<ResourcesConf_CropsReward_Record>(
            "Level",
            HotfixApp.GetModule<SceneModule>().CurrentLevel,
            out var row
        )
            ? Choose(
                key,
                source switch
                {
                    DropSourceType.CropsPackage => row.CropsReward,
                    DropSourceType.ResourcesTree => row.TreesReward,
                    DropSourceType.Box => row.BoxReward,
                    _ => null,
                }
            )
            : [];

    /// <summary>By the newest open area.</summary>
    public static List<int> GetAreaDropIdBySource(DropSourceType source, int key) =>
        HotfixApp.GetModule<AreaModule>().GetActiveNewArea() is { } area
        && GameTables.Reader.TryGetRecord<ResourcesConf_AreaReward_Record>("Area", area.Id, out var row)
            ? Choose(
                key,
                source switch
                {
                    DropSourceType.ResourcesTree => row.ResourcesReward,
                    DropSourceType.Box or DropSourceType.HeroBox => "",
                    _ => null,
                }
            )
            : [];

    /// <summary>By the level of the second island.</summary>
    public static List<int> GetSubLandDropBySourcesType(DropSourceType source, int key) =>
        GameTables.Reader.TryGetRecord<ResourcesConf_SubIslandReward_Record>(
            "Level",
            HotfixApp.GetModule<SceneModule>().CurrentLevel,
            out var row
        )
            ? Choose(
                key,
                source switch
                {
                    DropSourceType.Box => row.BoxReward,
                    DropSourceType.ResourcesTree or DropSourceType.CropsPackage => "",
                    _ => null,
                }
            )
            : [];

    // Goods that these may give, for previews. Looking draws nothing.
    public static List<int> GetCharacterShowDropIds(DropSourceType source, int key) => GetGoods(GetCharacterDropIdBySource(source, key));

    public static List<int> GetCropShowItems(DropSourceType source, int key) => GetGoods(GetCropDropBySourcesType(source, key));

    public static List<int> GetSubIsLandShowItems(DropSourceType source, int key) => GetGoods(GetSubLandDropBySourcesType(source, key));

    private static List<int> GetGoods(IEnumerable<int> dropIds) => [.. dropIds.SelectMany(ReadDropConfigByDropId).Select(row => row.Item)];

    private static List<int> Choose(int key, string? column)
    {
        if (column == null)
            Logger.Error(LogTagDef.Config, "类型未处理,请检查人物掉落配置");
        return ParseRewardStringToDictionary(column ?? "").GetValueOrDefault(key, []);
    }
}
