using GameEngine;
using Ostrel.UI;
using Tests.Engine.Input;

namespace Tests.UI.Widgets;

public sealed class PageViewTests : IDisposable
{
    private readonly TestScreen _screen = new();
    private readonly UIPageView _view;
    private readonly List<string> _told = [];

    public PageViewTests()
    {
        var area = _screen.AddPicture("Pages", 400, 300);
        foreach (string name in new[] { "a", "b", "c" })
            _screen.Add(name, 400, 300, area);
        _view = area.Object.AddComponent<UIPageView>();
        _view.OnItemChanged.Add((panel, way) => _told.Add($"{way}: {panel.Name} shows {_view.CurrentPage}"));
        _view.OnItemChangedComplete.Add((panel, _) => _told.Add($"{panel.Name} rests"));
    }

    public void Dispose() => _screen.Dispose();

    [Theory]
    [InlineData(1, -300, "Left: c shows 2, c rests")]
    [InlineData(1, -200, "b rests")] // less than a tenth of the way
    [InlineData(1, 300, "b rests")] // there is nothing before the first page
    [InlineData(3, 300, "Right: c shows 2, c rests")]
    [InlineData(5, -300, "c rests")]
    public void A_drag_turns_the_page(int from, float way, string told)
    {
        for (int page = 2; page <= from; page++)
        {
            _view.MoveToPage(page);
            _screen.Game.Seconds(.6);
        }
        _told.Clear();
        _screen.Drag((RectTransform)_view.Transform, new(way, 0));
        _screen.Game.Seconds(.6);
        Assert.Equal(told, string.Join(", ", _told));
        var places = Enumerable.Range(0, 3).Select(i => _view.Transform.GetChild(i).LocalPosition.X);
        Assert.Equal([-2668, 0, 2668], places.Order());
    }

    [Fact]
    public void Each_movement_completes_also_one_that_is_cut_short()
    {
        _view.MoveToPage(2);
        _screen.Game.Seconds(.2);
        _view.MoveToPage(3);
        _screen.Game.Seconds(.6);
        Assert.Equal(["Left: c shows 2", "Left: a shows 3", "a rests", "a rests"], _told);
    }

    [Fact]
    public void There_are_no_pages_beyond_the_ends()
    {
        _view.MoveToPage(0);
        _view.MoveToPage(6);
        _screen.Game.Seconds(1);
        Assert.Equal((1, 0), (_view.CurrentPage, _told.Count));
    }

    [Fact]
    public void Paging_goes_on_from_a_page_that_was_set()
    {
        _view.CurrentPage = 4;
        _screen.Drag((RectTransform)_view.Transform, new(300, 0));
        Assert.Equal(["Right: a shows 3"], _told);
    }
}
