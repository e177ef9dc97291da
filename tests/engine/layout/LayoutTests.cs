/*
 * Checks where layout groups put their children and how groups that fit their content change size.
 * A test builds a small tree on a TestScreen, sets properties, steps a frame so that the pending
 * layout runs, and compares positions as text. Group creates the common starting tree, while Place
 * and Children turn the result into strings such as "55 40 50x20". Words and Staircase plug into
 * the layout system from outside, as a self-measuring element and as a custom group, and show when
 * it asks them.
 */
using System.Numerics;
using GameEngine;
using Tests.Engine.Input;

namespace Tests.Engine.Layouts;

public sealed class LayoutTests : IDisposable
{
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    /// <summary>Left and top edge, width and height, measured from the upper left corner of the parent.</summary>
    private static string Place(RectTransform rect)
    {
        // Local positions have y pointing up, while the text counts down from the parent's top
        // edge, so the y terms are subtracted from parent.Top. The invariant culture keeps "96.5"
        // from becoming "96,5" on some machines.
        var (parent, own) = (((RectTransform)rect.Parent!).Rect, rect.Rect);
        return FormattableString.Invariant(
            $"{rect.LocalPosition.X + own.Left - parent.Left:0.#} {parent.Top - rect.LocalPosition.Y - own.Top:0.#} {own.Width:0.#}x{own.Height:0.#}"
        );
    }

    private T Group<T>(float width, float height)
        where T : LayoutGroup, new()
    {
        var group = _screen.Add(typeof(T).Name, width, height).Object.AddComponent<T>();
        _screen.Add("a", 50, 20, (RectTransform)group.Transform);
        // At 500x500 this child would shift its siblings visibly if inactive children took up
        // room, so tests that use this tree also check that they are skipped.
        _screen.Add("hidden", 500, 500, (RectTransform)group.Transform).Object.Active = false;
        _screen.Add("b", 30, 40, (RectTransform)group.Transform);
        return group;
    }

    private static string[] Children(Component group) =>
        [
            .. Enumerable
                .Range(0, group.Transform.ChildCount)
                .Select(i => (RectTransform)group.Transform.GetChild(i))
                .Where(c => c.Object.Active)
                .Select(Place),
        ];

    /// <summary>
    /// The group is 200x100 and holds children of 50x20 and 30x40. With a gap of 10 the centred row
    /// is 90 wide, so it starts at (200 - 90) / 2 = 55 and the second child at 55 + 50 + 10 = 115.
    /// Edges takes left, top, right, bottom: with 5, 6, 7, 8 at the bottom right, the second child
    /// ends at 193 and 92. A gap of 140 makes 220, which gives a start of -10.
    /// </summary>
    public static TheoryData<Alignment, float, Edges, bool, string, string> Rows =>
        new()
        {
            { Alignment.Center, 10, default, false, "55 40 50x20", "115 30 30x40" },
            { Alignment.TopLeft, 10, new(5, 6, 7, 8), false, "5 6 50x20", "65 6 30x40" },
            { Alignment.BottomRight, 0, new(5, 6, 7, 8), false, "113 72 50x20", "163 52 30x40" },
            { Alignment.Left, 0, new(0, 10, 0, 0), true, "0 10 50x90", "50 10 30x90" }, // stretched over the whole height
            { Alignment.Center, 140, default, false, "-10 40 50x20", "180 30 30x40" }, // overflows at both ends
        };

    [Theory, MemberData(nameof(Rows))]
    public void A_row_places_its_children_side_by_side(
        Alignment alignment,
        float gap,
        Edges padding,
        bool stretch,
        string first,
        string second
    )
    {
        var row = Group<Row>(200, 100);
        (row.Alignment, row.Gap, row.Padding, row.Stretch) = (alignment, gap, padding, stretch);
        _screen.Game.Step();
        Assert.Equal([first, second], Children(row));
    }

    [Fact]
    public void A_grid_fills_its_cells_row_by_row()
    {
        var grid = Group<Grid>(400, 300);
        _screen.Add("c", 10, 10, (RectTransform)grid.Transform);
        (grid.Columns, grid.Cell, grid.Gap, grid.Alignment) = (2, new(60, 40), new(10, 5), Alignment.Top);
        _screen.Game.Step();
        // Two columns of 60 and a gap of 10 make 130, so the grid starts at (400 - 130) / 2 = 135.
        // The third child wraps to y = 40 + 5, and the children's own sizes give way to the cell
        // size.
        Assert.Equal(["135 0 60x40", "205 0 60x40", "135 45 60x40"], Children(grid));
    }

    [Fact]
    public void One_that_grows_takes_what_is_left_over_and_gives_it_back()
    {
        var row = Group<Row>(200, 100);
        row.Transform.Find("b")!.AddComponent<LayoutItem>().Grow = 1;
        // A free child stays out of the row's sums and keeps its own centred place: (200 - 7) / 2
        // = 96.5. The growing child therefore gets 200 - 50 = 150.
        _screen.Add("paper", 7, 7, (RectTransform)row.Transform).Object.AddComponent<LayoutItem>().Free = true;
        _screen.Game.Step();
        Assert.Equal(["0 40 50x20", "50 30 150x40", "96.5 46.5 7x7"], Children(row));

        ((RectTransform)row.Transform).SetWidth(120);
        _screen.Game.Step();
        Assert.Equal("50 30 70x40", Children(row)[1]);

        row.Transform.Find("b")!.GetComponent<LayoutItem>()!.Grow = 0;
        _screen.Game.Step();
        // Without growth the pair is 80 wide again and gets centred in 120, so it starts at 20 and
        // the second child at 20 + 50 = 70.
        Assert.Equal("70 30 30x40", Children(row)[1]);
    }

    /// <summary>A stand-in for a text: it needs a height of 20 for every line of its length.</summary>
    private sealed class Words : Component, ILayoutElement
    {
        private float _length;
        public float Length
        {
            get => _length;
            set
            {
                _length = value;
                // Nothing else tells the layout that the needed height has changed, so without
                // this mark a new length would not start a layout.
                GameLoop.Current.Layout.MarkDirty((RectTransform)Transform);
            }
        }
        public float MinWidth => -1;
        public float PreferredWidth => _length;
        public float FlexibleWidth => -1;
        public float MinHeight => -1;
        /// <summary>
        /// The height depends on the current width, so the width must be settled before this is
        /// read. At a width of 100, a length of 350 needs four lines, or 80.
        /// </summary>
        public float PreferredHeight => 20 * MathF.Ceiling(_length / ((RectTransform)Transform).Size.X);
        public float FlexibleHeight => -1;
    }

    private (Words Words, Column Column) AddLetter()
    {
        var column = Group<Column>(100, 0);
        // The column starts with no height and takes it from its content: 20 + 40 = 60 for the two
        // plain children, plus the text.
        column.Fit = "y";
        var text = _screen.Add("text", 100, 10, (RectTransform)column.Transform).Object.AddComponent<Words>();
        text.Object.AddComponent<Fitter>().FitsHeight = true;
        return (text, column);
    }

    [Fact]
    public void A_longer_text_makes_its_panel_higher_and_moves_what_lies_below_it()
    {
        var (words, column) = AddLetter();
        var footer = _screen.Add("footer", 100, 10, (RectTransform)column.Transform);
        // The last length is shorter than the one before, so the panel must also shrink again.
        foreach (var (length, height) in new[] { (90f, 20), (350f, 80), (10f, 20) })
        {
            words.Length = length;
            _screen.Game.Step();
            Assert.Equal(60 + height + 10, ((RectTransform)column.Transform).Size.Y);
            Assert.Equal($"0 {60 + height} 100x10", Place(footer));
        }
    }

    [Fact]
    public void Laying_out_now_is_done_when_it_returns()
    {
        var (words, column) = AddLetter();
        words.Length = 300;
        // No frame is stepped here; the call itself lays out everything below the canvas. Three
        // lines of 20 on top of 60 give 120.
        GameLoop.Current.Layout.LayOut(_screen.Canvas);
        Assert.Equal(120, ((RectTransform)column.Transform).Size.Y);
    }

    [Fact]
    public void Content_that_is_stretched_grows_but_never_shrinks_below_its_window()
    {
        var window = _screen.Add("Viewport", 300, 100);
        var row = _screen.Add("Content", 0, 0, window).Object.AddComponent<Row>();
        var content = (RectTransform)row.Transform;
        (content.AnchorMin, content.AnchorMax, row.Fit) = (Vector2.Zero, Vector2.One, "x");
        // Up to three children fit into the window of 300, so the width stays there; the fourth
        // and fifth raise it to 400 and 500.
        for (int i = 1; i <= 5; i++)
        {
            _screen.Add($"{i}", 100, 100, content);
            _screen.Game.Step();
            Assert.Equal(Math.Max(300, 100 * i), content.Size.X);
        }
    }

    /// <summary>A custom layout group, like the game's lists.</summary>
    private sealed class Staircase : LayoutGroup
    {
        public readonly List<string> Calls = [];

        protected override void Measure(int axis)
        {
            Calls.Add($"measure {axis}");
            SetNeeds(axis, 10, 100, 0);
        }

        protected override void Place(int axis)
        {
            Calls.Add($"place {axis}");
            // The index counts inactive children too. With 100 preferred in 300 the bottom right
            // start is 200, so the hidden child uses up the step at 230 and the next one lands at
            // 260.
            for (int i = 0; i < Transform.ChildCount; i++)
                PlaceChild((RectTransform)Transform.GetChild(i), axis, StartOffset(axis, Needs(axis).Preferred) + i * 30);
        }
    }

    [Fact]
    public void A_group_of_the_game_is_asked_once_a_change_and_never_inside_of_it()
    {
        var stairs = Group<Staircase>(300, 300);
        stairs.Alignment = Alignment.BottomRight;
        stairs.MarkDirty();
        Assert.Empty(stairs.Calls);
        _screen.Game.Step(3);
        // The width is measured and placed before the height is measured, which lets a height
        // depend on the final width. Three frames bring one pass, as nothing changes after the
        // first.
        Assert.Equal(["measure 0", "place 0", "measure 1", "place 1"], stairs.Calls);
        Assert.Equal(["200 200 50x20", "260 260 30x40"], Children(stairs));

        stairs.Calls.Clear();
        // Destroying a child is what makes the group dirty here, and four calls mean a single
        // pass.
        stairs.Transform.GetChild(0).Object.Destroy();
        ((RectTransform)stairs.Transform).AnchoredPosition = new(5, 5); // moving a list does not lay it out again
        _screen.Game.Step(2);
        Assert.Equal(4, stairs.Calls.Count);
        _screen.Game.Step();
        ((RectTransform)stairs.Transform).AnchoredPosition = new(50, 5);
        _screen.Game.Step();
        Assert.Equal(4, stairs.Calls.Count);
    }
}
