using System.Globalization;
using ContentBuild.Tables;
using Google.Protobuf;
using Hotfix.Common.Constant;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.FunctionConf;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.LanguageConf;
using XlsxConvert.Auto.LevelConf;
using XlsxConvert.Auto.NpcConf;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.RewardConf;
using XlsxConvert.Auto.SceneConf;
using XlsxConvert.Auto.TaskConf;

namespace ContentBuild.Checks;

/// <summary>The tables that most checks need, indexed by key. As in the game, the first row with a key wins.</summary>
internal sealed class GameData(ContentTables tables, string contentFolder)
{
    public const int MainIsland = 1;
    public const int MurmurIsle = 2;

    public Dictionary<int, GoodsConf_Goods_Record> Goods { get; } = ByKey(tables.Rows<GoodsConf_Goods_Record>(), row => row.Id);

    public ILookup<int, RewardConf_Reward_Record> Drops { get; } = tables.Rows<RewardConf_Reward_Record>().ToLookup(row => row.Reward);

    public Dictionary<int, ResourcesConf_Box_Record> Boxes { get; } = ByKey(tables.Rows<ResourcesConf_Box_Record>(), row => row.BoxId);

    public Dictionary<(int Tree, int Round), ResourcesConf_ResourceTree_Record> Trees { get; } =
        ByKey(tables.Rows<ResourcesConf_ResourceTree_Record>(), row => (row.ResourcesId, row.Stage));

    public Dictionary<int, SceneConf_Scene_Record> Islands { get; } = ByKey(tables.Rows<SceneConf_Scene_Record>(), row => row.Scene);

    public Dictionary<(int Island, int Level), LevelConf_Level_Record> Levels { get; } =
        ByKey(tables.Rows<LevelConf_Level_Record>(), row => (row.Id, row.Level));

    public Dictionary<int, FogConf_Fog_Record> Areas { get; } = ByKey(tables.Rows<FogConf_Fog_Record>(), row => row.Area);

    public ILookup<int, FogConf_Tile_Record> Cells { get; } = tables.Rows<FogConf_Tile_Record>().ToLookup(row => row.Area);

    public Dictionary<int, TaskConf_task_Record> Tasks { get; } = ByKey(tables.Rows<TaskConf_task_Record>(), row => row.Id);

    public Dictionary<int, NpcConf_Npc_Record> Islanders { get; } = ByKey(tables.Rows<NpcConf_Npc_Record>(), row => row.NpcId);

    public Dictionary<string, LanguageConf_Language_Record> Texts { get; } =
        ByKey(tables.Rows<LanguageConf_Language_Record>(), row => row.Id);

    public Dictionary<int, FunctionConf_Func_Record> Settings { get; } = ByKey(tables.Rows<FunctionConf_Func_Record>(), row => row.Id);

    /// <summary>The areas of the main island in the order in which the game offers them, without those for sale.</summary>
    public IEnumerable<FogConf_Fog_Record> MainAreas =>
        Areas.Values.Where(area => area.Scene == MainIsland && area.Pay == 0).OrderBy(area => area.LevelLimit).ThenBy(area => area.Area);

    public string ContentFolder => contentFolder;

    public IReadOnlyList<TRow> Rows<TRow>()
        where TRow : IMessage => tables.Rows<TRow>();

    public IEnumerable<IMessage> AllRows => tables.All.SelectMany(table => table.Rows.Cast<IMessage>());

    /// <summary>All cells of a column, for rules that hold for many columns in the same way.</summary>
    public IEnumerable<(IMessage Row, string Text)> Column(string table, string column)
    {
        var source = tables.TableOf(table);
        var accessor = source.FindColumn(column)!.Accessor;
        return source.Rows.Cast<IMessage>().Select(row => (row, Convert.ToString(accessor.GetValue(row), CultureInfo.InvariantCulture)!));
    }

    public static Dictionary<TKey, TRow> ByKey<TKey, TRow>(IEnumerable<TRow> rows, Func<TRow, TKey> key)
        where TKey : notnull => rows.DistinctBy(key).ToDictionary(key);

    public bool Is(int goods, GoodsTypeDef kind) => Goods.TryGetValue(goods, out var row) && row.Kind() == kind;

    public bool IsMainTask(int task) => Tasks.TryGetValue(task, out var row) && row.Kind == Checks.Tasks.Main;

    /// <summary>The rounds in which a tree is felled, up to the first that is missing.</summary>
    public IEnumerable<ResourcesConf_ResourceTree_Record> Rounds(GoodsConf_Goods_Record tree)
    {
        for (int round = 1; round <= tree.FellingTimes && Trees.TryGetValue((tree.Id, round), out var row); round++)
            yield return row;
    }

    /// <summary>A value of the function table; 0 if it is missing.</summary>
    public int Setting(int id) => Settings.TryGetValue(id, out var row) && int.TryParse(row.Val, out int value) ? value : 0;

    public int HighestLevel(int island) => Levels.Keys.Count(key => key.Island == island);
}
