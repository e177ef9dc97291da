using System.Numerics;
using GameEngine;
using Tests.Engine.Input;

namespace Tests.Engine.Widgets;

public sealed class ScrollTests : IDisposable
{
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    /// <summary>Adds a viewport of 300 x 200 over a column of rows that are 50 high.</summary>
    private ScrollRect AddList(int rows, bool vertical = true)
    {
        var list = _screen.AddPicture("List", 300, 200);
        var viewport = _screen.Add("Viewport", 300, 200, list);
        viewport.Object.AddComponent<Mask>();
        var content = _screen.Add("Content", 0, 0, viewport);
        (content.AnchorMin, content.AnchorMax) = (Vector2.Zero, Vector2.One);
        LayoutGroup group = vertical ? content.Object.AddComponent<Column>() : content.Object.AddComponent<Row>();
        (group.Fit, group.Alignment) = (vertical ? "y" : "x", vertical ? Alignment.Top : Alignment.Left);
        for (int i = 0; i < rows; i++)
            AddRow(group, i);
        var scroll = list.Object.AddComponent<ScrollRect>();
        (scroll.Vertical, scroll.Horizontal) = (vertical, !vertical);
        scroll.Content = content; // setting the content moves its pivot for the new axis
        _screen.Game.Step();
        return scroll;
    }

    private void AddRow(LayoutGroup list, int index) => _screen.AddPicture($"Row {index}", 300, 50, (RectTransform)list.Transform);

    /// <summary>The name of the row at the top of the viewport.</summary>
    private string TopRow(ScrollRect scroll)
    {
        var hits = new List<SceneObject>();
        _screen.Game.Loop.Input.GetHits(
            TestScreen.MiddleOf(scroll.Viewport!) + (scroll.Vertical ? new Vector2(0, 99) : new(-149, 0)),
            hits
        );
        return hits[0].Name;
    }

    [Fact]
    public void A_flick_scrolls_with_the_finger_glides_on_and_comes_to_rest()
    {
        var list = AddList(100);
        int moves = 0;
        list.Scrolled.Add(_ => moves++);
        Assert.Equal("Row 0", TopRow(list));
        Assert.Equal(1, list.VerticalNormalizedPosition);
        _screen.Drag(list.Viewport!, new(7, 175), frames: 7); // the first frame only begins the drag
        Assert.InRange(moves, 6, 7);
        Assert.Equal("Row 3", TopRow(list));
        _screen.Game.Seconds(3);
        float rest = list.VerticalNormalizedPosition;
        Assert.InRange(rest, .5f, .95f);
        moves = 0;
        _screen.Game.Seconds(1);
        Assert.Equal((rest, 0), (list.VerticalNormalizedPosition, moves));
    }

    [Fact]
    public void It_gives_way_beyond_its_end_and_returns()
    {
        var list = AddList(5);
        _screen.Drag(list.Viewport!, new(0, -100));
        Assert.True(list.VerticalNormalizedPosition > 1.1f);
        _screen.Game.Seconds(1);
        Assert.Equal(1, list.VerticalNormalizedPosition);
        Assert.Equal("Row 0", TopRow(list));
    }

    [Theory]
    [InlineData(true, 0, 0, "Row 96")]
    [InlineData(true, 0, 1, "Row 0")]
    [InlineData(false, 0, 0, "Row 0")]
    [InlineData(false, 1, 0, "Row 99")]
    public void Vertical_1_is_the_top_and_horizontal_0_the_left(bool vertical, float x, float y, string first)
    {
        var list = AddList(100, vertical);
        list.NormalizedPosition = new(x, y);
        Assert.Equal(first, TopRow(list));
        Assert.Equal(vertical ? new(0, y) : new Vector2(x, 1), list.NormalizedPosition);
    }

    [Fact]
    public void Other_rows_keep_the_place_as_long_as_there_is_one()
    {
        var list = AddList(20);
        var column = list.Content!.GetComponent<Column>()!;
        list.VerticalNormalizedPosition = .5f;
        Assert.Equal("Row 8", TopRow(list));
        for (int i = 20; i < 40; i++)
            AddRow(column, i);
        _screen.Game.Step();
        Assert.Equal("Row 8", TopRow(list));
        for (int i = 39; i >= 6; i--)
            list.Content!.GetChild(i).Object.Destroy();
        _screen.Game.Step();
        Assert.Equal("Row 2", TopRow(list)); // the last page
        for (int i = 5; i >= 2; i--)
            list.Content!.GetChild(i).Object.Destroy();
        _screen.Game.Step();
        Assert.Equal("Row 0", TopRow(list));
    }

    [Fact]
    public void The_wheel_scrolls_the_list_under_it_and_leaves_the_board_alone()
    {
        var list = AddList(100);
        var at = TestScreen.MiddleOf(list.Viewport!);
        _screen.Game.Input.Wheel(at, -1);
        _screen.Game.Step();
        Assert.Equal(0, _screen.Game.Loop.Input.WheelAxis);
        _screen.Game.Seconds(1);
        Assert.Equal("Row 1", TopRow(list));
        _screen.Game.Input.Wheel(at, 3);
        _screen.Game.Seconds(1);
        Assert.Equal(1, list.VerticalNormalizedPosition);
    }

    [Fact]
    public void A_drag_across_a_list_moves_the_page_around_it()
    {
        var page = AddList(10);
        var row = page.Content!.GetChild(1).Object;
        _screen.Add("Content", 900, 50, _screen.Add("Viewport", 300, 50, row.Rect));
        var inner = row.AddComponent<ScrollRect>();
        inner.HorizontalNormalizedPosition = 0;
        _screen.Drag(row.Rect!, new(3, 60));
        Assert.True(page.VerticalNormalizedPosition < .9f);
        Assert.Equal(0, inner.HorizontalNormalizedPosition);
        _screen.Drag(row.Rect!, new(-60, 3));
        Assert.True(inner.HorizontalNormalizedPosition > .05f);

        inner.TakesTouches = false; // like a list that only displays rewards
        float before = page.VerticalNormalizedPosition;
        _screen.Drag(row.Rect!, new(0, 40));
        Assert.NotEqual(before, page.VerticalNormalizedPosition);
    }
}
