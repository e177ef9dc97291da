using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.GoodsConf;

namespace ContentBuild.Checks;

/// <summary>Checks that no area opens with a small item right behind a tree or another tall thing, where nobody would find it.</summary>
internal sealed class HiddenItems : ICheck
{
    public void Run(GameData game, Report report)
    {
        var hides = game.Rows<GoodsConf_BoardSize_Record>().ToDictionary(row => row.Id, row => row.Hides);
        var hidden = new HashSet<(int Island, int X, int Y)>();
        foreach (var cell in game.Rows<FogConf_Tile_Record>())
        {
            int size = game.Goods.TryGetValue(cell.InitialItem, out var goods) ? goods.Size : 1;
            for (int x = 0; x < size; x++)
            for (int y = 0; y < size; y++)
            for (int behind = 1; behind <= hides.GetValueOrDefault(cell.InitialItem); behind++)
                hidden.Add((cell.Scene, cell.PosX + x + behind, cell.PosY + y - behind));
        }

        foreach (var cell in game.Rows<FogConf_Tile_Record>())
            if (cell.InitialItem != 0 && hides.GetValueOrDefault(cell.InitialItem) == 0)
                report.Require(
                    !hidden.Contains((cell.Scene, cell.PosX, cell.PosY)),
                    cell,
                    nameof(cell.InitialItem),
                    "something tall in front hides it"
                );
    }
}
