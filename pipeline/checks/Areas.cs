using XlsxConvert.Auto.FogConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each cell belongs to one area, and that an area's initial items fit in and leave room to play.</summary>
internal sealed class Areas : ICheck
{
    private const double FullestArea = 0.8;

    public void Run(GameData game, Report report)
    {
        foreach (var island in game.Areas.Values.GroupBy(area => area.Scene))
        {
            var taken = new Dictionary<(int, int), int>();
            foreach (var area in island)
            {
                var cells = game.Cells[area.Area];
                report.Require(cells.Any(), area, nameof(area.Area), "FogConf_Tile has no cells for it");
                foreach (var cell in cells)
                {
                    report.Require(cell.Scene == area.Scene, cell, nameof(cell.Scene), $"area {area.Area} lies on island {area.Scene}");
                    report.Require(
                        taken.TryAdd((cell.PosX, cell.PosY), area.Area),
                        cell,
                        nameof(cell.PosX),
                        $"this cell of the island stands in area {taken[(cell.PosX, cell.PosY)]} already"
                    );
                }
                RequireRoom(game, area, cells.ToList(), report);
            }
        }
    }

    private static void RequireRoom(GameData game, FogConf_Fog_Record area, List<FogConf_Tile_Record> cells, Report report)
    {
        var free = cells.Select(cell => (cell.PosX, cell.PosY)).ToHashSet();
        double fullest = free.Count * FullestArea;
        foreach (var cell in cells)
        {
            if (!game.Goods.TryGetValue(cell.InitialItem, out var item) || item.Size > GoodsNeeds.LargestSize)
                continue;
            report.Require(item.BelongsTo(area.Scene), cell, nameof(cell.InitialItem), "it belongs to another island");
            report.Require(
                item.Class != "AutoTreasureBoxGoods" || area.LevelLimit == 0 && area.Stars == 0 && area.Pay == 0,
                cell,
                nameof(cell.InitialItem),
                "a box that opens by itself gives nothing when it first appears under fog"
            );
            var behind = (cell.Scene, cell.PosX + item.Size, cell.PosY - 1);
            report.Require(
                item.Size == 1 || !game.Rows<FogConf_Tile_Record>().Any(other => (other.Scene, other.PosX, other.PosY) == behind),
                cell,
                nameof(cell.InitialItem),
                "it would hide what lies on the cell behind it"
            );
            for (int x = 0; x < item.Size; x++)
            {
                for (int y = 0; y < item.Size; y++)
                {
                    report.Require(
                        free.Remove((cell.PosX + x, cell.PosY + y)),
                        cell,
                        nameof(cell.InitialItem),
                        "it reaches into another item or out of the area"
                    );
                }
            }
        }
        report.Require(cells.Count - free.Count <= fullest, area, nameof(area.Area), "its things leave too little room to play");
    }
}
