using GameEngine;
using Tests.Engine.Input;

namespace Tests.Engine.Widgets;

public sealed class ScrollSnapTests : IDisposable
{
    private readonly TestScreen _screen = new();
    private readonly ScrollSnap _book;
    private readonly RectTransform _area;
    private readonly List<(int, int)> _told = [];

    public ScrollSnapTests()
    {
        _area = _screen.AddPicture("Book", 1000, 300);
        var content = _screen.Add("Content", 1000, 300, _screen.Add("Viewport", 1000, 300, _area));
        content.Object.AddComponent<Row>().Gap = 200;
        _area.Object.AddComponent<ScrollRect>();
        _book = _area.Object.AddComponent<ScrollSnap>();
        _book.Centred.Add((centred, selected) => _told.Add((centred, selected)));
    }

    public void Dispose() => _screen.Dispose();

    private RectTransform AddPage(string name, int index, bool jump = false)
    {
        var page = _screen.AddPicture(name, 800, 300);
        _book.AddPage(page, index, jump);
        return page;
    }

    private void ExpectInTheMiddle(string page, int index)
    {
        var hits = new List<SceneObject>();
        _screen.Game.Loop.Input.GetHits(TestScreen.MiddleOf(_area), hits);
        Assert.Equal((page, index), (hits[0].Name, _book.CurrentPage));
        Assert.Equal(TestScreen.MiddleOf(_area).X, TestScreen.MiddleOf(hits[0].Rect!).X, .01f);
    }

    [Fact]
    public void Pages_come_in_between_without_moving_the_one_that_is_seen()
    {
        AddPage("b", 0);
        ExpectInTheMiddle("b", 0);
        AddPage("c", 1);
        AddPage("a", 0);
        ExpectInTheMiddle("b", 1);
        _screen.Game.Step();
        ExpectInTheMiddle("b", 1);
        AddPage("d", 9, jump: true);
        ExpectInTheMiddle("d", 3);
        Assert.Equal(4, _book.PageCount);
    }

    [Theory]
    [InlineData(-300, "c", 2)] // a short drag turns the page
    [InlineData(-40, "b", 1)]
    [InlineData(200, "a", 0)]
    [InlineData(700, "a", 0)]
    public void A_drag_turns_the_page_or_lets_it_fall_back(float way, string page, int index)
    {
        foreach (string name in new[] { "a", "b", "c" })
            AddPage(name, 9, jump: name == "b");
        _screen.Drag(_area, new(way, 0));
        _screen.Game.Seconds(1);
        ExpectInTheMiddle(page, index);
        Assert.Equal((index, index), _told[^1]);
    }

    [Fact]
    public void Arrows_wheel_and_dots_turn_pages_and_the_dots_follow()
    {
        _book.Dots = _screen.Add("Dots", 100, 20, y: -200).Object.AddComponent<ToggleGroup>();
        var dots = new List<RectTransform>();
        foreach (string name in new[] { "a", "b", "c" })
        {
            dots.Add(_screen.Add(name, 20, 20, (RectTransform)_book.Dots.Transform, x: dots.Count * 30));
            dots[^1].Object.AddComponent<Toggle>();
            AddPage(name, 9);
        }
        void Expect(string page, int index)
        {
            _screen.Game.Seconds(1);
            ExpectInTheMiddle(page, index);
            Assert.Equal(dots[index].Object, _book.Dots!.ActiveToggles().Single().Object);
        }
        Expect("a", 0);
        _book.Previous();
        Expect("a", 0);
        _book.Next();
        Expect("b", 1);
        _screen.Tap(dots[2]);
        Expect("c", 2);
        _screen.Game.Input.Wheel(TestScreen.MiddleOf(_area), 1);
        Expect("b", 1);
        Assert.Equal([(0, 0), (0, 1), (1, 1), (1, 2), (2, 2), (2, 1), (1, 1)], _told);
    }
}
