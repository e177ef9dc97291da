using System.Numerics;
using Hotfix.Common;
using Hotfix.Game.Modules;

namespace Tests;

public sealed partial class Given
{
    /// <summary>The middle of the main island.</summary>
    public static readonly Cell Middle = new(2, 4);

    /// <summary>Small items, plants and figures, as they pile up in a long game.</summary>
    private static readonly int[] _clutter =
    [
        GoodsIds.LooseBrick,
        GoodsIds.BrickStack,
        GoodsIds.CopperPenny,
        GoodsIds.OatField,
        GoodsIds.BirchTree,
        GoodsIds.DriftwoodChest,
        GoodsIds.Tansy,
    ];

    public void AllAreasOpen() => OpenAreas([.. game.Module<AreaModule>().GetAreas(AreaType.All).Select(area => area.Id)]);

    /// <summary>
    /// Fills the island outwards from its centre, into the sea if necessary, up to this many items, and restarts the game.
    /// </summary>
    public void Crowd(int items)
    {
        int missing = items - game.Items.Count;
        var cells = from x in Enumerable.Range(-40, 81) from y in Enumerable.Range(-40, 81) select new Cell(Middle.X + x, Middle.Y + y);
        foreach (var cell in cells.Where(cell => game.At(cell) == null).OrderBy(Ring).Take(missing).ToList())
            game.Goods.CreateGoodsEntity(_clutter[Math.Abs(cell.X * 3 + cell.Y) % _clutter.Length], cell);
        game.Restart();

        static int Ring(Cell cell) => Math.Max(Math.Abs(cell.X - Middle.X), Math.Abs(cell.Y - Middle.Y));
    }

    /// <summary>Places the camera and disables the player's camera controls.</summary>
    /// <param name="height">The visible height in board units.</param>
    public void Camera(Vector2 place, float height)
    {
        var board = game.Board!;
        board.BoardMovement.Enabled = false;
        board.BoardCamera.Transform.Position = new(place, 0);
        board.BoardCamera.Size = height / 2;
        game.Step();
    }
}
