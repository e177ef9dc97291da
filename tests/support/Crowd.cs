/*
 * Opens all areas with their goods, then adds more on free cells, in square rings around the
 * middle, until the board holds the wanted number. If the areas alone bring that many, nothing is
 * added.
 */
using System.Numerics;
using Hotfix.Common;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;

namespace Tests;

/// <summary>Fills the main island, and the sea around it if need be.</summary>
public static class Crowd
{
    private static readonly Cell _middle = new(2, 4);

    // Small things, plants and figures: what a long game leaves lying about.
    private static readonly int[] _goodsIds = [1101001, 1101002, 1181001, 1111003, 1132003, 1151001, 1171003];

    public static Vector2 Middle => TilesUtils.GetTileCenter(_middle);

    public static void Fill(int items)
    {
        var goods = HotfixApp.GetModule<GoodsModule>();
        foreach (var area in HotfixApp.GetModule<AreaModule>().GetAreas(AreaType.All))
        {
            goods.CreateGoodsByArea(area, createGoodsView: false);
            area.State = AreaState.Activated;
            goods.ActivateGoodsByArea(area, sendRefreshEvent: false);
        }
        // The kind follows from the cell, so each run gives the same board: (2, 4) gives 10 % 7 =
        // 3, the fourth id. `Math.Abs` keeps the index valid for negative cells.
        for (int ring = 0; goods.GetAllGoods().Count < items; ring++)
            foreach (var cell in Around(ring))
                if (goods.GetGoodsByLocation(cell) == 0 && goods.GetAllGoods().Count < items)
                    goods.CreateGoodsEntity(_goodsIds[Math.Abs(cell.X * 3 + cell.Y) % _goodsIds.Length], cell);
    }

    /// <summary>
    /// Ring 0 is the middle cell, ring 1 the 8 cells around it.
    /// </summary>
    private static IEnumerable<Cell> Around(int ring)
    {
        for (int x = -ring; x <= ring; x++)
        for (int y = -ring; y <= ring; y++)
            if (Math.Max(Math.Abs(x), Math.Abs(y)) == ring)
                yield return new(_middle.X + x, _middle.Y + y);
    }
}
