/*
 * Tests items that hold other goods: what their dialog shows, how goods come out, and what happens
 * when the board has no room. Beach, from the base class, places items through Given, plays taps
 * and lets time pass, after which the tests compare the board, the popups and the goods still held
 * in DropItems. Goods that find no room must stay in their box, and the box must stay on the board
 * for as long as it holds them.
 */
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Goods;

public sealed class BoxTests : BeachTests
{
    private const int Chest = 1151001,
        SeedPouch = 1152001,
        Barrel = 1154001,
        Penny = 1181001,
        Brick = 1101001;
    private static readonly Cell _place = new(-5, -2);

    /// <summary>
    /// More than four entries make the list scroll sideways. The chest has that many and the bag
    /// has not.
    /// </summary>
    [Theory]
    [InlineData(Chest, "Open the chest?", true)]
    [InlineData(SeedPouch, "Open the bag?", false)]
    public void A_box_shows_what_may_be_inside(int boxId, string title, bool scrolls)
    {
        var dialog = Beach.Given.View<BoxOpenDialog>(Beach.Given.Item(boxId, _place));
        Assert.Equal((title, scrolls, scrolls), (dialog.TextTitle.Value, dialog.Content.ItemCount > 4, dialog.BoxScrollRect.Horizontal));
    }

    [Fact]
    public void A_crop_that_comes_with_a_new_level_is_shown_before_the_bag_is_opened()
    {
        var dialog = Beach.Given.View<BoxOpenDialog>(Beach.Given.Item(SeedPouch, _place));
        int shown = dialog.Content.ItemCount;
        Beach.Given.Exp(Enumerable.Range(1, 2).Sum(level => LevelUtils.GetExpMax(1, level)));
        Beach.Until(() => dialog.Content.ItemCount == shown + 1);
        Beach.Tap("BoxOpenDialog/ButtonGreen");
        // No time passes between the tap and this new level, so it reaches a dialog that is just
        // being opened. The second that follows only has to pass without an exception.
        Beach.Given.Exp(LevelUtils.GetExpMax(1, 3)); // as when the opened bag completes a task
        Beach.Seconds(1);
    }

    [Fact]
    public void What_finds_no_room_waits_in_the_box()
    {
        // The chest has to lie on the board before the rest is filled up, as afterwards no cell is
        // free for it.
        var chest = Beach.Given.Item(Chest, _place);
        Beach.Given.FullBoard();
        var dialog = Beach.Given.View<BoxOpenDialog>(chest);
        dialog.OnBtnOpenClick();
        int waiting = chest.DropItems!.GetDropCount();
        // A second click on the same dialog must not draw or release anything again, so the count
        // taken before it has to hold to the end.
        dialog.OnBtnOpenClick();
        Beach.Seconds(1);
        // The variable still refers to the dialog. Its own == operator reports a closed one as
        // null, which Assert.Null would not see.
        Assert.True(dialog == null);
        Assert.Equal(["GoodsShowDropPopup"], Beach.Popups);

        Beach.Tap(chest);
        Beach.Seconds(1);
        Assert.Equal((chest, waiting), (Beach.At(_place), chest.DropItems.GetDropCount()));
    }

    [Fact]
    public void An_automatic_box_gives_once()
    {
        var barrel = Beach.Given.Item(Barrel, _place);
        int items = Beach.Goods.GetAllGoods().Count;
        // More than one item means that the barrel gave its goods on being placed, before any tap.
        Assert.True(items > 1);
        Beach.Tap(barrel);
        Beach.Seconds(1);
        Beach.Given.Refreshed(barrel);
        Assert.Equal(items, Beach.Goods.GetAllGoods().Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_an_automatic_box_still_holds_does_not_take_its_place(bool byPopup)
    {
        var barrel = Beach.Given.Item(
            Barrel,
            _place,
            barrel =>
            {
                // The barrel is marked as having dropped already but still holds two goods, as if
                // they had found no room.
                barrel.DropItems = new([Penny, Brick]);
                barrel.SetBooleanProperty(GoodsPropertyType.AutoDropped, true);
            }
        );
        if (byPopup)
            Beach.Tap("GoodsShowDropPopup/PanelBG");
        else
            Beach.Tap(barrel);
        Beach.Seconds(1);
        // The three are the barrel, the penny and the brick.
        Assert.Equal((barrel, 3), (Beach.At(_place), Beach.Items.Count(item => item.Interactive())));
    }

    /// <summary>Collecting the money removes the item, and would lose the goods that still wait in it.</summary>
    [Fact]
    public void Money_is_not_taken_before_what_it_brought_has_found_room()
    {
        var penny = Beach.Given.Item(
            Penny,
            _place,
            penny =>
            {
                // Class names the type of view that shows the item, so this penny behaves as a box
                // while it is still worth money.
                penny.SetStringProperty(GoodsPropertyType.Class, nameof(AdTreasureBoxGoods));
                penny.SetIntProperty(GoodsPropertyType.NextId, 0);
                penny.SetBooleanProperty(GoodsPropertyType.ClickTips, false);
                penny.DropItems = new([Brick]);
                penny.SetBooleanProperty(GoodsPropertyType.AutoDropped, true);
            }
        );
        Beach.Given.FullBoard();
        Beach.Tap(penny);
        Beach.Seconds(1);
        Assert.Equal((penny, 200), (Beach.At(_place), Beach.Player.Gold));

        // One free cell is enough for the brick, so a single tap now both releases it and collects
        // the money.
        Beach.Goods.RemoveSingleGoods(Beach.At(new(-5, 0))!, isDirect: true);
        Beach.Tap(penny);
        Beach.Seconds(1);
        Assert.Equal((null, true), (Beach.At(_place), Beach.Player.Gold > 200));
    }
}
