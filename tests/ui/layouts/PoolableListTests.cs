/*
 * Checks the poolable lists, grids and banner grids: which items they enable and disable, where
 * these lie, and that objects are reused. Each test calls Open first, which builds the screen,
 * records enabled items as +index and disabled ones as -index, and fills the list at once. A test
 * then scrolls, changes the count or rebuilds, steps frames where the list works later, and
 * compares two texts: Told for the events and the screen's Seen for name, x and y. The window is
 * 300 wide and 200 high.
 */
using GameEngine;
using Ostrel.UI.Layout.Poolable;

namespace Tests.UI.Layouts;

public sealed class PoolableListTests : IDisposable
{
    /// <summary>
    /// With the gap of 10 in Column, each cell begins 100 after the one before, so two cells fill a
    /// window of 200 exactly.
    /// </summary>
    private const string Cell = """<UIImage name="Cell" size="300 90" active="false"/>""";
    private readonly List<string> _told = [];
    private ListScreen _screen = null!;
    private UIPoolableLayoutGroup _list = null!;

    public void Dispose() => _screen.Dispose();

    private const string Column = """<UIPoolableVerticalLayoutGroup item="Cell" gap="10"/>""";

    /// <summary>
    /// Assigns the screen and the list before it rebuilds, so a test can still use both after the
    /// rebuild has thrown. The listeners are added before the count is set, so that the first fill
    /// is recorded too.
    /// </summary>
    private void Open(
        int count,
        string group = Column,
        string items = Cell,
        string direction = "vertical",
        string content = "anchor='fill'"
    )
    {
        _screen = new(group, items, direction, content);
        _list = (UIPoolableLayoutGroup)_screen.Group;
        _list.OnItemEnabled.Add((item, index) => _told.Add($"+{index}"));
        _list.OnItemDisabled.Add((item, index) => _told.Add($"-{index}"));
        _list.ItemCount = count;
        _list.ForceRebuildItems(immediately: true);
    }

    /// <summary>
    /// Returns the events since the last call and forgets them; tests also call it just to drop
    /// what came before.
    /// </summary>
    private string Told()
    {
        string told = string.Join(" ", _told);
        _told.Clear();
        return told;
    }

    [Fact]
    public void What_leaves_the_window_comes_back_for_what_enters()
    {
        Open(1000);
        Assert.Equal("Cell_0 0 0, Cell_1 0 100", _screen.Seen); // at once, without waiting for the layout
        Assert.Equal("+0 +1", Told());
        _screen.Game.Step();
        Assert.Equal("", Told());

        foreach (int place in new[] { 20, 90, 150 })
        {
            _screen.Scroll.Content!.AnchoredPosition = new(0, place);
            _screen.Game.Step();
        }
        // At 20 the window ends at 220 and cell 2, which begins at 200, enters. At 90 cell 0,
        // which ends there, leaves. At 150 the window reaches 350 and takes in cell 3.
        Assert.Equal("+2 -0 +3", Told());
        _screen.Game.Step(); // the list sorts its children once it rests
        Assert.Equal("Cell_1 0 -50, Cell_2 0 50, Cell_3 0 150", _screen.Seen);
        int objects = _list.Transform.ChildCount;
        // The normalized position is 1 at the start and 0 at the end. These jumps share no cells
        // with the window before, yet the number of objects must not grow.
        foreach (float place in new[] { .5f, 0, .25f, 1, 0 })
        {
            _screen.Scroll.VerticalNormalizedPosition = place;
            _screen.Game.Step(2);
        }
        // The content is 1000 * 90 + 999 * 10 = 99990 high, so the last position is 99790 and cell
        // 998, at 99800, appears at 10.
        Assert.Equal("Cell_998 0 10, Cell_999 0 110", _screen.Seen);
        Assert.Equal(objects, _list.Transform.ChildCount);
    }

    [Fact]
    public void Gliding_over_new_rows_allocates_nothing()
    {
        Open(1000);
        // The recording listeners build strings, which would count as allocations of the list.
        _list.OnItemEnabled.Clear();
        _list.OnItemDisabled.Clear();
        _screen.Flick(190);
        // These frames run before the measurement, so that what is allocated once when the
        // movement starts is not counted.
        _screen.Game.Step(10);
        var range = _list.GetItemRangeInViewport();
        long before = GC.GetAllocatedBytesForCurrentThread();
        _screen.Game.Step(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(_list.GetItemRangeInViewport().X > range.Y); // no item of the old range is visible any more
        Assert.InRange(_list.Transform.ChildCount, 3, 5);
    }

    /// <summary>The expected positions are those of a Row, Column or Grid with the same attributes.</summary>
    [Theory]
    [InlineData("Vertical", "", 1, "Cell_0 0 55")]
    [InlineData("Vertical", "align=\"top\" pad=\"0 7 0 0\"", 1, "Cell_0 0 7")]
    [InlineData("Horizontal", "gap=\"10\"", 2, "Cell_0 45 55, Cell_1 155 55")]
    [InlineData("Horizontal", "gap=\"10\" align=\"left\"", 2, "Cell_0 0 55, Cell_1 110 55")]
    [InlineData("Horizontal", "gap=\"10\"", 9, "Cell_0 0 55, Cell_1 110 55, Cell_2 220 55")] // too long: it scrolls
    [InlineData(
        "Grid",
        "cell=\"90 80\" gap=\"10 20\" columns=\"3\"",
        5,
        "Cell_0 5 10, Cell_1 105 10, Cell_2 205 10, Cell_3 5 110, Cell_4 105 110"
    )]
    [InlineData("Grid", "cell=\"90 80\" gap=\"10 20\" columns=\"3\" align=\"top-left\"", 2, "Cell_0 0 0, Cell_1 100 0")]
    [InlineData("Horizontal", "expandWidth=\"true\"", 2, "Cell_0 25 55, Cell_1 175 55")]
    [InlineData("Grid", "cell=\"140 90\" gap=\"20\" align=\"top-left\"", 3, "Cell_0 0 0, Cell_1 160 0, Cell_2 0 110")] // two fit
    [InlineData("Grid", "columns=\"2\" startCorner=\"top-right\"", 3, "Cell_0 150 0, Cell_1 50 0, Cell_2 150 100")]
    [InlineData("Grid", "columns=\"2\" startCorner=\"bottom-left\"", 3, "Cell_0 50 100, Cell_1 150 100, Cell_2 50 0")]
    [InlineData("Grid", "columns=\"2\" startCorner=\"bottom-right\"", 8, "Cell_4 150 100, Cell_5 50 100, Cell_6 150 0, Cell_7 50 0")]
    [InlineData("Grid", "columns=\"2\" startAxis=\"vertical\"", 8, "Cell_0 50 0, Cell_1 50 100, Cell_4 150 0, Cell_5 150 100")]
    public void Items_lie_where_a_layout_would_place_them(string kind, string attributes, int count, string seen)
    {
        // A cell as wide as the window keeps x at 0 in a column; the narrower one leaves room for
        // alignment. Two cells of 100 with a gap of 10 take 210 of 300, so the first lies at 45,
        // and a height of 90 in 200 gives 55. With expandWidth each cell gets 150 and is centred
        // in it, at 25 and 175.
        string cell =
            kind == "Vertical"
                ? """<UIImage name="Cell" size="300 90" active="false"/>"""
                : """<UIImage name="Cell" size="100 90" active="false"/>""";
        Open(count, $"""<UIPoolable{kind}LayoutGroup item="Cell" {attributes}/>""", cell, kind == "Horizontal" ? "horizontal" : "vertical");
        _screen.Game.Step();
        Assert.Equal(seen, _screen.Seen);
    }

    [Fact]
    public void Rebuilding_fills_the_same_objects_anew_in_the_next_frame()
    {
        Open(2);
        var first = _list.Transform.GetChild(0);
        _list.BeforeItemsEnabled.Add(count => _told.Add($"{count}:"));
        Told();
        _list.ForceRebuildItems(immediately: false);
        Assert.Equal("", Told());
        _screen.Game.Step();
        // The old items are ended first, then the new count is announced, and only then are the
        // items enabled again. None of it happens before the next frame, as the empty text above
        // shows.
        Assert.Equal("-0 -1 2: +0 +1", Told());
        Assert.Same(first, _list.Transform.GetChild(0));
    }

    /// <summary>
    /// The position in the middle of 1000 cells lies far beyond the shorter content, and one frame
    /// has to correct it and fill the window. Forty cells are 3990 high, so the list ends at 3790
    /// and cell 38, at 3800, appears at 10. A single cell is centred: (200 - 90) / 2 = 55.
    /// </summary>
    [Theory]
    [InlineData(40, "Cell_38 0 10, Cell_39 0 110")]
    [InlineData(1, "Cell_0 0 55")]
    [InlineData(0, "")]
    public void A_list_that_got_shorter_is_never_seen_blank(int count, string seen)
    {
        Open(1000);
        _screen.Scroll.VerticalNormalizedPosition = .5f;
        _screen.Game.Step();
        _list.ItemCount = count;
        _list.ForceRebuildItems(immediately: false);
        _screen.Game.Step();
        Assert.Equal(seen, _screen.Seen);
    }

    [Fact]
    public void Clearing_ends_all_objects_and_scrolls_to_the_start()
    {
        Open(100);
        _screen.Scroll.VerticalNormalizedPosition = 0;
        _screen.Game.Step();
        Told();
        _list.ClearItems();
        // The items end within the call itself, while the scroll position is checked a frame
        // later.
        Assert.Equal("-98 -99", Told());
        Assert.Equal(1, _list.Transform.ChildCount);
        _screen.Game.Step();
        Assert.Equal(("", 1), (_screen.Seen, _screen.Scroll.VerticalNormalizedPosition));
        // The item count survives the clearing: the rebuild fills the list again without a new
        // count.
        _list.ForceRebuildItems(immediately: true);
        Assert.Equal("+0 +1", Told());
    }

    [Fact]
    public void A_listener_may_close_or_rebuild_the_list()
    {
        Open(10);
        bool closes = true;
        // Runs inside the rebuild that enables the item and asks for another one. If each nested
        // rebuild ran at once and called this again, the test would not end. While closes is set,
        // the list is also emptied under the feet of the running rebuild.
        _list.OnItemEnabled.Add(
            (_, _) =>
            {
                _list.ForceRebuildItems(immediately: true);
                if (closes)
                    _list.ItemCount = 0;
                if (closes)
                    _list.ClearItems();
            }
        );
        _list.ForceRebuildItems(immediately: true);
        Assert.Equal(1, _list.Transform.ChildCount);
        _screen.Game.Step();
        Assert.Equal("", _screen.Seen);
        closes = false;
        _list.ItemCount = 10;
        _list.ForceRebuildItems(immediately: true);
        Assert.Equal("Cell_0 0 0, Cell_1 0 100", _screen.Seen);
    }

    [Fact]
    public void A_popup_that_is_just_opening_has_its_rows()
    {
        Open(0);
        // A scale of 0 stands for the first moment of an opening animation. A window measured in
        // scaled units would be empty, and no row would be enabled.
        _screen.Scroll.Transform.Parent!.Pose = new(System.Numerics.Matrix3x2.CreateScale(0), Tint.None);
        _list.ItemCount = 1000;
        _list.ForceRebuildItems(immediately: true);
        Assert.Equal("+0 +1", Told());
    }

    [Fact]
    public void A_list_that_was_filled_while_hidden_is_right_when_it_appears()
    {
        Open(0);
        _screen.Scroll.Object.Active = false;
        _list.ItemCount = 1000;
        // An inactive list tells nothing even for an immediate rebuild; the fill has to be made up
        // for within the first frame after it becomes active.
        _list.ForceRebuildItems(immediately: true);
        Assert.Equal("", Told());
        _screen.Scroll.Object.Active = true;
        _screen.Game.Step();
        Assert.Equal("Cell_0 0 0, Cell_1 0 100", _screen.Seen);
    }

    [Fact]
    public void Without_its_template_a_list_complains_once()
    {
        Assert.Throws<InvalidOperationException>(() => Open(5, """<UIPoolableVerticalLayoutGroup item="Typo"/>"""));
        _screen.Game.ExpectErrors();
        // Neither further frames nor another rebuild may throw again or add a second error.
        _screen.Game.Step(3);
        _list.ForceRebuildItems(immediately: true);
        Assert.StartsWith("Layout Group Prototype Cannot Be Null: ", Assert.Single(_screen.Game.Errors));
    }

    [Fact]
    public void A_banner_lies_before_its_item_which_begins_a_row()
    {
        const string group =
            """<UIPoolableBannerGridLayoutGroup item="Cell" banner="Banner" bannerSize="200 50" cell="100 100" columns="2" align="top-left"/>""";
        Open(
            0,
            group,
            """<UIImage name="Cell" active="false"/><UIImage name="Banner" active="false"/>""",
            content: """anchor="fill-top" pivot="0.5 1" """
        );
        var grid = (UIPoolableBannerGridLayoutGroup)_list;
        grid.OnBannerEnabled.Add((_, index) => _told.Add($"+b{index}"));
        grid.OnBannerDisabled.Add((_, index) => _told.Add($"-b{index}"));
        // The order does not matter: banner 0 belongs to item 3 and banner 1 to item 7.
        var indexes = new List<int> { 7, 3, 10 }; // there is no item 10
        grid.BannerIndexes = indexes;
        grid.ItemCount = 10;
        grid.ForceRebuildItems(immediately: true);
        Assert.Equal("+0 +1 +2", Told());
        // Item 3 begins a new row, so item 2 stands alone. Five rows of 100 (0 1, 2, 3 4, 5 6, 7
        // 8), one more for item 9 and two banners of 50 make 700.
        Assert.Equal(700, ((RectTransform)grid.Transform).Size.Y);
        // Items and banners are counted together here: one banner comes before item 3, which gives
        // 4, and two before item 9, which gives 11.
        Assert.Equal((2, 4, 11), (grid.CalculateBannerCount(), grid.GetIndexInView(3), grid.GetMaxCountInView()));

        _screen.Scroll.Content!.AnchoredPosition = new(0, 440);
        _screen.Game.Step();
        // The window reaches from 440 to 640. Items 5 and 6 end at 450, banner 1 takes 450 to 500,
        // and items 7 to 9 follow.
        Assert.Equal("-0 -1 -2 +5 +6 +7 +8 +9 +b1", Told());
        _screen.Game.Step();
        Assert.Equal("Banner_1 0 10, Cell_5 0 -90, Cell_6 100 -90, Cell_7 0 60, Cell_8 100 60, Cell_9 0 160", _screen.Seen);

        // Changing the list that was handed over is enough, provided a rebuild follows. Item 7
        // still begins a row without its banner, so only the banner's 50 go.
        indexes.Remove(7);
        grid.ForceRebuildItems(immediately: true);
        Assert.Equal(650, ((RectTransform)grid.Transform).Size.Y);
        Assert.EndsWith("-b1", Told());
    }

    [Fact]
    public void A_tall_item_moves_its_neighbours_and_keeps_its_room_when_it_has_left()
    {
        Open(0);
        // The height is set when the item is enabled, after the list has placed it by the
        // template's 90, so it needs some frames to move the neighbours.
        _list.OnItemEnabled.Add((item, index) => item.SetHeight(index == 0 ? 150 : 30));
        _list.ItemCount = 20;
        _list.ForceRebuildItems(immediately: true);
        _screen.Game.Step(5);
        Assert.Equal("Cell_0 0 0, Cell_1 0 160", _screen.Seen);
        _screen.Scroll.Content!.AnchoredPosition = new(0, 160);
        _screen.Game.Step(8);
        // Cell 1 begins at 150 + 10 = 160. It would not lie at 0 if cell 0 fell back to a height
        // of 90 once it is out of the window.
        Assert.Equal("Cell_1 0 0, Cell_2 0 40, Cell_3 0 80, Cell_4 0 120, Cell_5 0 160", _screen.Seen);
    }

    [Fact]
    public void A_controlled_item_gets_the_room_that_its_components_ask_for()
    {
        const string cell = """<Column name="Cell" size="300 20" active="false"><UIImage name="Inner" size="300 120"/></Column>""";
        Open(9, """<UIPoolableVerticalLayoutGroup item="Cell" controlHeight="true" align="top"/>""", cell);
        _screen.Game.Step(3);
        // The cell's own height of 20 is overruled by the 120 of its inner image, and without a
        // gap the next cell follows at 120.
        Assert.Equal("Cell_0 0 0, Cell_1 0 120", _screen.Seen);
    }

    /// <summary>
    /// Twenty cells in two rows make ten columns, of which the window shows the last three at the
    /// end. Along the vertical axis column 7 holds 14 and 15; along the horizontal one the first
    /// row holds 0 to 9, so column 7 holds 7 and 17.
    /// </summary>
    [Theory]
    [InlineData("vertical", "Cell_14 0 0, Cell_15 0 100, Cell_16 100 0, Cell_17 100 100, Cell_18 200 0, Cell_19 200 100")]
    [InlineData("horizontal", "Cell_7 0 0, Cell_8 100 0, Cell_9 200 0, Cell_17 0 100, Cell_18 100 100, Cell_19 200 100")]
    public void A_grid_with_fixed_rows_scrolls_sideways(string startAxis, string seenAtEnd)
    {
        Open(20, $"""<UIPoolableGridLayoutGroup item="Cell" rows="2" startAxis="{startAxis}"/>""", direction: "horizontal");
        _screen.Scroll.HorizontalNormalizedPosition = 1;
        _screen.Game.Step(2);
        Assert.Equal(seenAtEnd, _screen.Seen);
        // The six visible cells and the one child that is also left after a list is cleared.
        Assert.Equal(7, _list.Transform.ChildCount);
    }

    /// <summary>
    /// The banner before item 1 ends the column of item 0 and takes x from 100 to 150 over both
    /// rows. From the right the same 250 are mirrored. Children are listed from back to front, so
    /// bannerInFront moves the banner to the end of the text.
    /// </summary>
    [Theory]
    [InlineData("", "Banner_0 100 0, Cell_0 0 0, Cell_1 150 0, Cell_2 150 100")]
    [InlineData("bannerInFront='true'", "Cell_0 0 0, Cell_1 150 0, Cell_2 150 100, Banner_0 100 0")]
    [InlineData("startCorner='top-right'", "Banner_0 100 0, Cell_0 150 0, Cell_1 0 0, Cell_2 0 100")]
    public void Banners_stand_upright_between_columns(string attributes, string seen)
    {
        Open(
            3,
            $"""<UIPoolableBannerGridLayoutGroup item="Cell" banner="Banner" bannerSize="50 200" rows="2" startAxis="vertical" align="left" {attributes}/>""",
            """<UIImage name="Cell" active="false"/><UIImage name="Banner" active="false"/>""",
            "horizontal"
        );
        ((UIPoolableBannerGridLayoutGroup)_list).BannerIndexes = [1];
        // Open has already filled the list without banners, so they need another rebuild.
        _list.ForceRebuildItems(immediately: true);
        _screen.Game.Step(2);
        Assert.Equal(seen, _screen.Seen);
    }

    [Fact]
    public void The_measuring_objects_move_to_the_slot_that_is_asked_for()
    {
        Open(
            10,
            """<UIPoolableBannerGridLayoutGroup item="Cell" banner="Cell" cell="100 100" bannerSize="200 50" columns="2" align="top-left"/>"""
        );
        var grid = (UIPoolableBannerGridLayoutGroup)_list;
        grid.BannerIndexes = [3, 7];
        grid.ForceRebuildItems(immediately: true);
        // The question itself moves the measuring object to the slot: item 7 at 500, and banner 1
        // just before it at 450. The objects are read only after both calls.
        Assert.False(grid.IsVisibleInViewport(7));
        Assert.False(grid.IsBannerVisibleInViewport(1));
        var prototype = grid.Prototype!;
        Assert.Equal((500, 450, false), (Top(prototype), Top(grid.BannerPrototype!), prototype.Object.Active));
        grid.ResetPrototype();
        Assert.NotSame(prototype, grid.Prototype);

        // Turns the upward position of the middle into the distance of the top edge from the
        // content's top: -550 with a height of 100 gives 500.
        static float Top(RectTransform item) => -item.AnchoredPosition.Y - item.Size.Y / 2;
    }

    [Fact]
    public void An_item_pool_reuses_its_objects_and_destroys_the_idle_ones()
    {
        Open(0);
        var pool = new UIPoolableLayoutItemPoolDefault();
        pool.Create(_list.PrototypePrefab!);
        SceneObject first = pool.Spawn(),
            second = pool.Spawn();
        pool.Recycle(first);
        Assert.Equal((false, UIPoolableLayoutItemPoolDefault.PoolParentName), (first.Active, first.Transform.Parent!.Name));
        Assert.Same(first, pool.Spawn());
        pool.Recycle(second);
        // Moved under the list, the object in use is no longer among the idle ones when the pool
        // is destroyed.
        first.Transform.SetParent(_list.Transform, keepWorld: false);
        pool.Destroy();
        _screen.Game.Step();
        // The variable still refers to an object; comparing it with null is true because the
        // engine treats a destroyed object as null.
        Assert.True(first != null && first.Active && second == null);
    }
}
