using Hotfix.Common.Constant;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.OrderConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>
/// Checks that no player can get stuck: every area can be opened with what the earlier areas give, and from the first mine on,
/// nothing that is needed can run out.
/// </summary>
internal sealed class Reach : ICheck
{
    public void Run(GameData game, Report report)
    {
        var supply = new Supply(game);
        var home = new HashSet<int>();
        var board = OpenMainIsland(game, supply, home, report);
        var lasting = Lasting(game, supply, board, home);
        foreach (int id in lasting)
        {
            report.Require(
                game.Goods[id].BelongsTo(GameData.MainIsland) || game.Goods[id].BelongsTo(GameData.MurmurIsle),
                game.Goods[id],
                nameof(GoodsConf_Goods_Record.Scene),
                "the main island gives it"
            );
        }

        RequireTasks(game, lasting, report);
        RequireHints(game, supply, home, report);
        RequireOrders(game, lasting, report);
        foreach (var island in game.Islands.Values.Where(island => island.Scene != GameData.MainIsland && island.Type > 0))
            RequireOtherIsland(game, island.Scene, supply.From(Mines(game, StartItems(game, island.Scene)), 1, home), report);
    }

    /// <summary>Opens the areas in the order in which the game offers them, and returns their initial items.</summary>
    private static List<int> OpenMainIsland(GameData game, Supply supply, HashSet<int> home, Report report)
    {
        var board = new List<int>();
        long light = 0L;
        foreach (var area in game.MainAreas)
        {
            var mines = Mines(game, board);
            if (mines.Count == 0)
            {
                light -= area.Stars;
                report.Require(light >= 0, area, nameof(area.Stars), "the land before it does not hold that much light");
            }
            else
            {
                var found = supply.From(mines, area.LevelLimit, home);
                while (found.Where(id => game.Is(id, GoodsTypeDef.Character)).Any(home.Add))
                    found.UnionWith(supply.From(mines, area.LevelLimit, home));
                report.Require(
                    found.Any(id => game.Is(id, GoodsTypeDef.MagicWand)),
                    area,
                    nameof(area.Stars),
                    "the land before it has no lasting source of light"
                );
            }

            report.Require(
                area.UnlockNpc == 0 || home.Contains(area.UnlockNpc),
                area,
                nameof(area.UnlockNpc),
                "this islander cannot be home yet"
            );
            var items = Items(game, area).ToList();
            board.AddRange(items);
            light += items
                .Select(id => game.Goods[id])
                .Where(item => item.Kind() == GoodsTypeDef.MagicWand)
                .Sum(item => (long)item.Quantity);
        }
        return board;
    }

    /// <summary>The goods that the main island can produce without limit, whichever islanders are home.</summary>
    private static HashSet<int> Lasting(GameData game, Supply supply, IEnumerable<int> board, HashSet<int> home)
    {
        var sources = board.Where(id => game.Is(id, GoodsTypeDef.Ore) || game.Is(id, GoodsTypeDef.Foundation)).ToList();
        var lasting = new HashSet<int>();
        foreach (int missing in home.Append(0))
            lasting.UnionWith(supply.From(sources, game.HighestLevel(GameData.MainIsland), home.Where(id => id != missing).ToHashSet()));

        var foundations = game.Goods.Values.Where(goods => goods.Kind() == GoodsTypeDef.Foundation).ToList();
        if (foundations.All(foundation => lasting.Contains(foundation.ResourceId)))
            lasting.UnionWith(game.Goods.Values.Where(goods => goods.Kind() == GoodsTypeDef.Castle).Select(goods => goods.Id));
        return lasting;
    }

    private static void RequireTasks(GameData game, HashSet<int> lasting, Report report)
    {
        var main = game.Tasks.Values.Where(task => task.Kind == Tasks.Main).ToList();
        var coming = main.Where(task => task.MainType != 2).Select(task => task.Id).ToHashSet();
        for (int before = 0; before < coming.Count; )
        {
            before = coming.Count;
            coming.UnionWith(main.Where(task => task.MainType == 2 && coming.Contains(task.MainCondition)).Select(task => task.Id));
        }

        foreach (var task in main)
        {
            report.Require(coming.Contains(task.Id), task, nameof(task.MainCondition), "the tasks before it never come");
            report.Require(
                task.MainType is not (1 or 6) || lasting.Contains(task.MainCondition),
                task,
                nameof(task.MainCondition),
                "this can run out before anybody gets it"
            );
        }

        foreach (var task in game.Tasks.Values.Where(task => task.Scene == GameData.MainIsland))
        {
            report.Require(
                !game.Goods.ContainsKey(task.Condition) || lasting.Contains(task.Condition),
                task,
                nameof(task.Condition),
                "this can run out before the task is done"
            );
        }
    }

    /// <summary>
    /// "Show me" of a task needs a source that is always there. Without it, it would lead to the shop once the board has none of the pieces.
    /// </summary>
    private static void RequireHints(GameData game, Supply supply, HashSet<int> home, Report report)
    {
        foreach (
            var task in game.Tasks.Values.Where(task =>
                game.Goods.ContainsKey(task.Condition) && !game.Is(task.Condition, GoodsTypeDef.Castle)
            )
        )
        {
            report.Require(
                Lasting(game, supply, CellText.Ids(task.Seek, '|'), home).Contains(task.Condition),
                task,
                nameof(task.Seek),
                "it names no mine that gives what the task asks for"
            );
        }
    }

    private static void RequireOrders(GameData game, HashSet<int> lasting, Report report)
    {
        var dishes = GameData.ByKey(game.Rows<OrderConf_Recipe_Record>(), dish => dish.Id);
        var crops = new Dictionary<int, int>();
        foreach (var crop in game.Rows<ResourcesConf_Crops_Record>().Where(crop => game.Goods.ContainsKey(crop.CropsId)))
        {
            foreach (var harvest in CellText.Ids(game.Goods[crop.CropsId].HarvestDrop, '_').SelectMany(drop => game.Drops[drop]))
                crops.TryAdd(harvest.Item, crop.Level);
        }

        foreach (var range in game.Rows<OrderConf_Level_Record>())
        {
            var ingredients = CellText.Entries(range.Material, 2).Select(entry => entry[0]).ToList();
            report.Require(ingredients.All(lasting.Contains), range, nameof(range.Material), "an ingredient can run out");
            int known = dishes.GetValueOrDefault(range.Id)?.Condition ?? 0;
            report.Require(
                ingredients.All(id => crops.GetValueOrDefault(id) <= known),
                range,
                nameof(range.Material),
                "the dish is known before its crop"
            );
        }
    }

    /// <summary>Checks that the mine of another island's start area produces all that its areas and tasks need.</summary>
    private static void RequireOtherIsland(GameData game, int island, HashSet<int> lasting, Report report)
    {
        foreach (int id in lasting)
        {
            report.Require(
                game.Goods[id].BelongsTo(island),
                game.Goods[id],
                nameof(GoodsConf_Goods_Record.Scene),
                $"island {island} gives it"
            );
        }

        foreach (var area in game.Areas.Values.Where(area => area.Scene == island))
        {
            report.Require(
                area.UnlockNpc == 0 || lasting.Contains(area.UnlockNpc),
                area,
                nameof(area.UnlockNpc),
                "the island does not always give this"
            );
        }
        foreach (var task in game.Tasks.Values.Where(task => task.Scene == island))
        {
            report.Require(
                !game.Goods.ContainsKey(task.Condition) || lasting.Contains(task.Condition),
                task,
                nameof(task.Condition),
                "the island does not always give this"
            );
        }
    }

    private static List<int> Mines(GameData game, IEnumerable<int> board) => board.Where(id => game.Is(id, GoodsTypeDef.Ore)).ToList();

    private static IEnumerable<int> StartItems(GameData game, int island) =>
        game.Areas.Values.Where(area => area.Scene == island && StartAreas.IsStart(area)).SelectMany(area => Items(game, area));

    private static IEnumerable<int> Items(GameData game, FogConf_Fog_Record area) =>
        game.Cells[area.Area].Select(cell => cell.InitialItem).Where(game.Goods.ContainsKey);
}
