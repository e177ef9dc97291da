/*
 * Checks how boxes hand out their contents on a SiteBoard, above all when the board is full. The
 * rule behind most tests is that whatever finds no room stays in the box, and that the box stays
 * with it. A box is put down, the board is filled if needed, and the box is opened by its dialog
 * or by a tap.
 */
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Sites;

public sealed class BoxTests : IDisposable
{
    private const int Chest = 1151001,
        SeedPouch = 1152001,
        Barrel = 1154001,
        Penny = 1181001,
        Brick = 1101001;
    private static readonly Cell _place = new(-5, -2);

    private readonly SiteBoard _board = new();

    public void Dispose() => _board.Dispose();

    [Theory]
    [InlineData(Chest, "Open the chest?", true)]
    [InlineData(SeedPouch, "Open the bag?", false)]
    public void A_box_shows_what_may_be_inside(int boxId, string title, bool scrolls)
    {
        var dialog = _board.Open<BoxOpenDialog>(_board.Put(boxId, _place));
        // The same flag is compared twice: more than four possible contents must go together with
        // sideways scrolling, and four or fewer with none.
        Assert.Equal((title, scrolls, scrolls), (dialog.TextTitle.Value, dialog.Content.ItemCount > 4, dialog.BoxScrollRect.Horizontal));
    }

    [Fact]
    public void What_finds_no_room_waits_in_the_box()
    {
        var chest = _board.Put(Chest, _place);
        _board.Fill();
        var dialog = _board.Open<BoxOpenDialog>(chest);
        dialog.OnBtnOpenClick();
        // The count is taken after the first click. The second click follows with no time in
        // between and must change nothing, as the dialog has already done its work.
        int waiting = chest.DropItems!.GetDropCount();
        dialog.OnBtnOpenClick();
        _board.Seconds(1);
        // The variable still holds the closed dialog, so this relies on the view's own comparison
        // with null. Assert.Null would look at the bare reference and fail.
        Assert.True(dialog == null);
        Assert.Equal(["GoodsShowDropPopup"], _board.Popups);

        _board.Tap(chest);
        Assert.Equal((chest, waiting), (_board.At(_place), chest.DropItems.GetDropCount()));
    }

    [Fact]
    public void An_automatic_box_gives_once()
    {
        var barrel = _board.Put(Barrel, _place);
        // Put has already let a second pass, in which the barrel gave its items without a tap. The
        // check for more than one keeps the test from passing with a barrel that gave nothing.
        int items = _board.Goods.GetAllGoods().Count;
        Assert.True(items > 1);
        _board.Tap(barrel);
        _board.Refresh(barrel);
        Assert.Equal(items, _board.Goods.GetAllGoods().Count);
    }

    /// <summary>Taking the money would take the rest with it.</summary>
    [Fact]
    public void Money_is_not_taken_before_what_it_brought_has_found_room()
    {
        var penny = _board.Put(
            Penny,
            _place,
            penny =>
            {
                penny.SetStringProperty(GoodsPropertyType.Class, nameof(AdTreasureBoxGoods));
                penny.SetIntProperty(GoodsPropertyType.NextId, 0);
                penny.DropItems = new([Brick]);
            }
        );
        _board.Fill();
        _board.Tap(penny);
        Assert.Equal((penny, 0), (_board.At(_place), _board.Player.Gold));

        // One free cell is enough for the single brick. With it placed, the same tap can take the
        // penny and pay its gold.
        _board.Goods.RemoveSingleGoods(_board.At(new(-5, 0))!, isDirect: true);
        _board.Tap(penny);
        Assert.Equal((null, true), (_board.At(_place), _board.Player.Gold > 0));
    }
}
