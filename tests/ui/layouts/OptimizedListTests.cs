/*
 * Checks which rows a virtualised vertical list holds and where they appear while it is scrolled,
 * rebuilt and edited. The constructor wires the list to the test: a request for a row goes to
 * Make, and a released object goes onto the spare stack, from which Make takes it again. Fill and
 * Scroll then step frames, because the list needs several of them to settle. Results are read from
 * Live, the indexes the list holds, and from the screen's text of name, x and y.
 */
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI.Layout.Optimized;
using Tests.Framework;

namespace Tests.UI.Layouts;

/// <summary>The viewport is 200 high; a row is 100 unless a test says otherwise.</summary>
public sealed class OptimizedListTests : IDisposable
{
    private readonly ListScreen _screen = new(
        """<UIOptimizedVerticalLayoutGroup estimate="5" align="top"/>""",
        """<UIImage name="Row" size="300 100" active="false"/>"""
    );
    private readonly UIOptimizedVerticalLayoutGroup _list;
    private readonly Stack<RectTransform> _spare = new();
    private readonly List<int> _asked = [];
    private readonly Dictionary<int, float> _heights = [];
    /// <summary>
    /// The index whose request is answered with null, as if its row were not ready; -1 matches no
    /// row.
    /// </summary>
    private int _slow = -1;

    public OptimizedListTests()
    {
        _list = _screen.Scroll.Content!.GetComponent<UIOptimizedVerticalLayoutGroup>()!;
        _list.OnItemRequest = index => index == _slow ? null : Make(index);
        _list.OnItemRelease = (_, item) => _spare.Push(item);
    }

    public void Dispose() => _screen.Dispose();

    private string Live => string.Join(' ', _list.GetItemIndexesInViewport());

    /// <summary>
    /// Name and size are set on spare objects and fresh copies alike, since a spare still carries
    /// those of its last row. A row without an entry in the heights is 100 high.
    /// </summary>
    private RectTransform Make(int index)
    {
        _asked.Add(index);
        if (!_spare.TryPop(out var item))
            item = _list.Object.Find("Row")!.Copy().Rect!;
        (item.Object.Name, item.SizeDelta) = ($"{index}", new(300, _heights.GetValueOrDefault(index, 100)));
        return item;
    }

    private void Fill(int count)
    {
        _list.ItemCount = count;
        _list.ForceRebuildItems();
        _screen.Game.Step(5);
    }

    /// <summary>
    /// Moves 10 units per frame, so 810 takes 81 frames, then waits three more for the list to
    /// settle. A positive way shows later rows; one that is no multiple of 10 is rounded up.
    /// </summary>
    private void Scroll(int way)
    {
        for (int done = 0; done < Math.Abs(way); done += 10)
        {
            _screen.Scroll.Content!.AnchoredPosition += new System.Numerics.Vector2(0, 10 * Math.Sign(way));
            _screen.Game.Step();
        }
        _screen.Game.Step(3);
    }

    [Fact]
    public void Rows_have_their_own_sizes_are_asked_in_order_and_keep_their_places()
    {
        _heights[1] = 160;
        _list.ItemCount = 1000;
        _list.ForceRebuildItems();
        Assert.Equal("0 1 2 3 4", Live);
        _screen.Game.Step();
        Assert.Equal("0 1 2 3", Live); // one item per frame
        _screen.Game.Step(5);
        Assert.Equal(("0 1", "0 0 0, 1 0 100"), (Live, _screen.Seen));
        // Row 0 lies wholly inside (1), row 1 reaches from 100 to 260 and is cut at 200 (0), row 2
        // is outside (-1).
        Assert.Equal([1, 0, -1], new[] { 0, 1, 2 }.Select(_list.IsItemInViewport));

        _asked.Clear();
        Scroll(810);
        // Rows 0 and 1 take 260, so row 7 begins at 260 + 5 * 100 = 760, which is 50 above the
        // window's top at 810.
        Assert.Equal("7 0 -50, 8 0 50, 9 0 150", _screen.Seen);
        Assert.Equal(Enumerable.Range(2, 8), _asked);
        Assert.InRange(_list.Transform.ChildCount, 6, 8);
        Scroll(-760);
        Assert.Equal("0 0 -50, 1 0 50", _screen.Seen);
    }

    [Fact]
    public void A_rebuild_keeps_the_scroll_position_while_its_row_exists()
    {
        Fill(30);
        Scroll(750);
        Fill(20);
        Assert.Equal("7 0 -50, 8 0 50, 9 0 150", _screen.Seen);
        // Eight rows are 800 high, so the furthest position is 600. With three rows, none of those
        // just seen exists any more, and the list starts at the top instead of at its furthest
        // position, 100.
        Fill(8);
        Assert.Equal("6 0 0, 7 0 100", _screen.Seen);
        Fill(3);
        Assert.Equal("0 0 0, 1 0 100", _screen.Seen);
        _list.ClearItems();
        Assert.Equal(("", ""), (Live, _screen.Seen));
    }

    [Fact]
    public void A_missing_row_is_asked_again_and_a_retained_one_stays()
    {
        _slow = 1;
        Fill(9);
        Assert.Equal("0", Live);
        _slow = -1;
        _list.RetainItemRef(0);
        _screen.Game.Step(3);
        Scroll(250);
        // Only rows 2 to 4 are in the window. Row 0 is held by its reference, and row 1 stays too,
        // so the live range has no hole.
        Assert.Equal("0 1 2 3 4", Live);
        _list.ReleaseItemRef(0);
        _screen.Game.Step(3);
        Assert.Equal("2 3 4", Live);
    }

    [Fact]
    public void Rows_are_inserted_removed_and_replaced()
    {
        using var log = new LogRecorder(LogLevelDef.Warning);
        _heights[50] = 40;
        Fill(9);
        _list.InsertItem(1, Make(50));
        Assert.Equal((10, "0 0 0, 50 0 100, 1 0 140"), (_list.ItemCount, _screen.Seen));
        _list.RemoveItemAtFront()!.Object.Active = false;
        _screen.Game.Step(3);
        Assert.Equal((9, "50 0 0, 1 0 40, 2 0 140"), (_list.ItemCount, _screen.Seen));

        _list.GetItemAtIndex(0)!.Object.Active = false;
        _list.ReplaceItem(0, Make(60));
        Assert.Equal("60 0 0, 1 0 100", _screen.Seen);
        // Row 8 is outside the window: the list warns and hands the new object to the release
        // callback, which puts it on the spare stack.
        var late = Make(8);
        _list.ReplaceItem(8, late);
        Assert.Same(late, _spare.Peek());
        Assert.Null(_list.RemoveItem(9));
        Assert.Throws<IndexOutOfRangeException>(() => _list.InsertItem(10, late));
        Assert.Collection(
            log.Lines,
            line => Assert.EndsWith("Replace item in hidden area is pointless: 8", line),
            line => Assert.EndsWith("Invalid index: 9, must between: [0, 9).", line)
        );
    }

    [Fact]
    public void The_controller_scrolls_to_a_row_and_back()
    {
        var controller = _screen.Scroll.Object.AddComponent<UIOptimizedLayoutGroupScrollController>();
        Fill(60);
        foreach (int index in (int[])[40, 3, 59])
        {
            controller.ScrollToItem(index);
            _screen.Game.Seconds(3);
            Assert.Equal(1, _list.IsItemInViewport(index));
        }
    }

    [Fact]
    public void Items_fill_the_width_only_when_the_list_controls_and_expands_it()
    {
        Fill(3);
        var item = _list.GetItemAtIndex(0)!;
        item.SetWidth(120);
        _list.ChildForceExpandWidth = true;
        _screen.Game.Step();
        Assert.Equal(120, item.Size.X);
        _list.ChildControlWidth = true;
        _screen.Game.Step();
        Assert.Equal(300, item.Size.X);
    }
}
