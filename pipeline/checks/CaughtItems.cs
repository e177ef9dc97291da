using Hotfix.Common.Constant;

namespace ContentBuild.Checks;

/// <summary>
/// Felling a tree frees the locked items beside it, which free their neighbours. Checks that a tree reaches every locked item.
/// </summary>
internal sealed class CaughtItems : ICheck
{
    public void Run(GameData game, Report report)
    {
        foreach (var area in game.Cells)
        {
            var caught = area.Where(cell => cell.State != 0 && cell.InitialItem != 0).ToDictionary(cell => (cell.PosX, cell.PosY));
            var trees = area.Where(cell => game.Is(cell.InitialItem, GoodsTypeDef.ResourcesTree));
            var next = new Queue<(int X, int Y)>(trees.SelectMany(tree => Around((tree.PosX, tree.PosY))));
            while (next.TryDequeue(out var place))
            {
                if (!caught.Remove(place))
                    continue;
                foreach (var neighbour in Around(place))
                    next.Enqueue(neighbour);
            }

            foreach (var cell in caught.Values)
                report.Require(false, cell, nameof(cell.InitialItem), "no tree beside it can free it");
        }
    }

    private static IEnumerable<(int X, int Y)> Around((int X, int Y) place) =>
        [(place.X, place.Y + 1), (place.X + 1, place.Y), (place.X - 1, place.Y), (place.X, place.Y - 1)];
}
