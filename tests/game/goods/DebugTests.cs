/*
 * Places items in different states on a drawn board, clicks two of them and saves a picture
 * before, between and after. It asserts nothing, so the pictures and the printed line are there to
 * be looked at. Properties and drops are set before Show, so that the first picture already has
 * them.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Entities;
using Hotfix.Game.UI.Popup;
using Hotfix.Engine;

namespace Tests.Game.Goods;

public sealed class DebugTests
{
    [Fact]
    public void Debug()
    {
        using var board = new TestBoard(draws: true);
        board.LookAt(new(1, 0), 5f);
        board.Show(1132003, new(-2, 0));
        var cut = TestBoard.NewItem(1133001, new(0, 0));
        Console.WriteLine($"{cut.GetIntProperty(GoodsPropertyType.FellingTimes)} {cut.GetIntProperty(GoodsPropertyType.RemainingFellingTimes)}");
        cut.SetIntProperty(GoodsPropertyType.RemainingFellingTimes, 2);
        var cutView = board.Show(cut);
        var work = TestBoard.NewItem(1134001, new(2, 0));
        work.SetIntProperty(GoodsPropertyType.WorkTime, 3725);
        // Five of 3725 seconds are over, which leaves 3720, or one hour and two minutes.
        work.SetLongProperty(GoodsPropertyType.StartWorkerTime, board.Now - 5);
        board.Show(work);
        var nearly = TestBoard.NewItem(1134001, new(0, 2));
        nearly.SetIntProperty(GoodsPropertyType.WorkTime, 45);
        // Leaves 30 of the 45 seconds.
        nearly.SetLongProperty(GoodsPropertyType.StartWorkerTime, board.Now - 15);
        board.Show(nearly);
        var drops = TestBoard.NewItem(1132003, new(2, 2));
        drops.DropItems = new([1107001, 1107002]);
        board.Show(drops);
        var red = TestBoard.NewItem(1135001, new(4, 2));
        red.DropItems = new([1107003, 1107002]);
        // Takes one of the two drops out again, so that this item is shown partly emptied.
        red.DropItems.Drop(1);
        board.Show(red);
        var coin = board.Show(1181002, new(4, 0));
        board.Loop.Seconds(2);
        board.Save("/tmp/pp/dbg-0.png");
        board.Await(coin.Click());
        board.Loop.Seconds(1);
        board.Save("/tmp/pp/dbg-1.png");
        board.Await(cutView.Click());
        board.Loop.Seconds(1);
        board.Save("/tmp/pp/dbg-2.png");
    }
}
