using GameEngine;
using Ostrel.UI.Layout.Optimized;

namespace Tests.Lists;

public sealed class OptimizedListTests : IDisposable
{
    private readonly ListScreen _screen = new(
        """<UIOptimizedVerticalLayoutGroup gap="10"/>""",
        """<UIImage name="Row" size="300 90" active="false"/>"""
    );
    private readonly UIOptimizedVerticalLayoutGroup _list;
    private readonly Stack<RectTransform> _spare = new();
    private readonly HashSet<int> _slow = [];

    public OptimizedListTests()
    {
        _list = (UIOptimizedVerticalLayoutGroup)_screen.Group;
        _list.OnItemRequest = index => _slow.Contains(index) ? null : Make(index);
        _list.OnItemRelease = (_, item) => _spare.Push(item);
    }

    public void Dispose() => _screen.Dispose();

    private RectTransform Make(int index)
    {
        if (!_spare.TryPop(out var item))
            item = _list.Object.Find("Row")!.Copy().Rect!;
        item.Object.Name = $"{index}";
        return item;
    }

    private void Expect(params string[] seen) => Assert.Equal(seen.Order(), _screen.Seen.Split(", ").Order());

    [Fact]
    public void The_owner_is_asked_for_what_is_seen_and_gets_back_what_is_not()
    {
        _list.ItemCount = 1000;
        _list.ForceRebuildItems();
        Expect("0 0 0", "1 0 100");
        _screen.Flick(190);
        _screen.Game.Seconds(3);
        _screen.Scroll.VerticalNormalizedPosition = 0;
        _screen.Game.Step();
        Expect("998 0 10", "999 0 110");
        Assert.InRange(_list.Transform.ChildCount, 3, 5);

        _list.ItemCount = 500; // the last rows of a scrolled list were deleted
        _list.ForceRebuildItems();
        Expect("498 0 10", "499 0 110");
        _list.ClearItems();
        _screen.Game.Step();
        Expect("");
    }

    [Fact]
    public void A_slow_item_may_be_represented_by_something_else()
    {
        _slow.Add(1);
        _list.ItemCount = 3;
        _list.ForceRebuildItems();
        Expect("0 0 0");
        _slow.Clear(); // it is asked for again
        _screen.Game.Step();
        Expect("0 0 0", "1 0 100");

        var late = Make(7);
        _list.ReplaceItem(1, late);
        Assert.Equal("7", late.Name);
        Assert.Equal(-145, late.LocalPosition.Y);
        _list.ReplaceItem(2, late = Make(8)); // not in the window
        Assert.Same(late, _spare.Peek());
    }
}
