using Hotfix.Common.Constant;
using XlsxConvert.Auto.FogConf;

namespace ContentBuild.Checks;

/// <summary>
/// Checks that each open island starts with exactly one area. Adding a second one would make older saved boards lose their items.
/// </summary>
internal sealed class StartAreas : ICheck
{
    /// <summary>Where the drifting bottle can wash up; the places are fixed by the picture of the main island.</summary>
    private static readonly (int, int)[] _bottleCells = [(-10, -1), (-5, 5), (-4, 5), (-7, 3), (-9, 2), (-9, -1)];

    /// <summary>The treasure that the lesson on Murmur Isle polishes.</summary>
    private static readonly (int, int) _treasureCell = (-8, -2);

    public void Run(GameData game, Report report)
    {
        foreach (var island in game.Islands.Values)
        {
            var areas = game.Areas.Values.Where(area => area.Scene == island.Scene && IsStart(area)).ToList();
            bool isClosed = island.Type == 0;
            report.Require(areas.Count == (isClosed ? 0 : 1), island, nameof(island.Scene), $"{areas.Count} areas are open from the start");
            if (areas.Count == 1)
                RequirePlaces(game, areas[0], report);
        }
    }

    public static bool IsStart(FogConf_Fog_Record area) => area.LevelLimit == 0 && area.UnlockNpc == 0 && area.Stars == 0;

    private static void RequirePlaces(GameData game, FogConf_Fog_Record start, Report report)
    {
        var cells = GameData.ByKey(game.Cells[start.Area], cell => (cell.PosX, cell.PosY));
        if (start.Scene == GameData.MainIsland)
        {
            report.Require(
                _bottleCells.All(cells.ContainsKey),
                start,
                nameof(start.Area),
                "the cells of the drifting bottle belong into it"
            );
        }
        if (start.Scene == GameData.MurmurIsle)
        {
            bool isTreasure = game.Is(cells.GetValueOrDefault(_treasureCell)?.InitialItem ?? 0, GoodsTypeDef.ExhibitionActiveGoods);
            report.Require(isTreasure, start, nameof(start.Area), $"the polishing lesson needs a treasure on the cell {_treasureCell}");
            report.Require(start.AreaType == 1, start, nameof(start.AreaType), "the island opens in its centre");
        }
    }
}
