using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.GoodsConf;

namespace ContentBuild.Checks;

/// <summary>Checks that no area opens with a small item right behind a tree or another tall thing, where nobody would find it.</summary>
internal sealed class HiddenItems : ICheck
{
    public void Run(GameData game, Report report)
    {
        var tall = game.Rows<GoodsConf_BoardSize_Record>().Where(row => row.Hides == 1).Select(row => row.Id).ToHashSet();
        var hiding = new HashSet<(int Island, int X, int Y)>();
        foreach (var cell in game.Rows<FogConf_Tile_Record>().Where(cell => tall.Contains(cell.InitialItem)))
        {
            int size = game.Goods.TryGetValue(cell.InitialItem, out var goods) ? goods.Size : 1;
            for (int x = 0; x < size; x++)
            for (int y = 0; y < size; y++)
                hiding.Add((cell.Scene, cell.PosX + x, cell.PosY + y));
        }

        foreach (var cell in game.Rows<FogConf_Tile_Record>().Where(cell => cell.InitialItem != 0 && !tall.Contains(cell.InitialItem)))
            report.Require(
                !hiding.Contains((cell.Scene, cell.PosX - 1, cell.PosY + 1)),
                cell,
                nameof(cell.InitialItem),
                "something tall on the cell in front hides it"
            );
    }
}
