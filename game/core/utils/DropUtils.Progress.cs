using Hotfix.Game.Modules;
using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

/// <summary>
/// Drop ids that depend on the player's progress. The columns of these tables hold lists by key, and the row of the box or tree supplies
/// the key.
/// </summary>
public static partial class DropUtils
{
    /// <summary>Returns the drop ids for the islander who comes home next.</summary>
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

    /// <summary>Returns the drop ids for the island's level, which give seeds of the unlocked crops.</summary>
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

    /// <summary>Returns the drop ids for the newest open area.</summary>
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

    /// <summary>Returns the drop ids for the level of the second island.</summary>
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

    // The goods that these drops may give, for previews. No random number is drawn.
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
