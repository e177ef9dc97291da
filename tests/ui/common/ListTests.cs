/*
 * Checks two list views inside a scroll view: one that gives views to the items in sight, and one
 * that loads items one by one behind a placeholder. Make builds the scroll view and the list, and
 * the tests set callbacks that write +index and -index to a shared log when an item is enabled or
 * disabled. Scrolling, stepping frames and completing tasks drive the list, and the log and the
 * row names show the result. Callbacks and item count are set before the first rebuild.
 */
using GameEngine;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Tests.Engine.Animations;
using Tests.Game.Core;
using Tests.UI.Views;

namespace Tests.UI.Common;

public sealed class ListTests : IDisposable
{
    private readonly TestGame _screen = TestGame.WithViews();
    private readonly List<string> _calls = [];
    private readonly View _owner;

    public ListTests() => _owner = _screen.Open<WindowPanel>();

    public void Dispose() => _screen.Dispose();

    public sealed class Item : UIItem;

    public sealed class SlowItem : UIItem
    {
        protected override async Task<bool> Activate()
        {
            // Two frames of delay leave time to scroll an item away before it is ready.
            await Wait.Frames(2);
            return await base.Activate();
        }
    }

    /// <summary>Creates the list view on the content of a scroll view that shows three items of 100 units.</summary>
    private T Make<T>(string group)
        where T : View
    {
        var scroll = Nodes.Make(
            $"""
            <UIScrollRect name="List" size="300 300" direction="vertical">
              <Object name="Viewport" anchor="fill">
                <Mask/>
                <Object name="Content" anchor="fill-top" pivot="0.5 1" size="0 100">{group}<Object name="Item" size="100 100" active="false"/></Object>
              </Object>
            </UIScrollRect>
            """,
            _screen.Loop.World
        );
        scroll.Transform.SetParent(_screen.UI.GetCanvasByViewLevel("Window"), keepWorld: false);
        return _screen.Await(_owner.CreateSubViewByGameObject<T>(scroll.GetComponent<ScrollRect>()!.Content!.Object))!;
    }

    /// <summary>
    /// Moves the content up by this many units and runs one frame: 200 puts items 0 and 1 above the
    /// viewport and brings 2, 3 and 4 into sight.
    /// </summary>
    private void Scroll(View list, float way)
    {
        ((RectTransform)((ObjectView)list).Transform).AnchoredPosition += new System.Numerics.Vector2(0, way);
        _screen.Loop.Step();
    }

    /// <summary>
    /// Reading clears the log, so each assertion sees only the calls since the last reading; a look
    /// at it in a debugger changes the outcome.
    /// </summary>
    private string Calls
    {
        get
        {
            string calls = string.Join(' ', _calls);
            _calls.Clear();
            return calls;
        }
    }

    [Fact]
    public void Only_items_that_are_seen_have_a_view()
    {
        var list = Make<UILayoutGroup<Item>>("""<UIPoolableVerticalLayoutGroup item="Item"/>""");
        list.SetItemEnabledAction(
            (item, index) =>
            {
                _calls.Add($"+{index}");
                return Task.CompletedTask;
            }
        );
        list.SetItemDisabledAction((item, index) => _calls.Add($"-{index}"));
        list.ItemCount = 9;
        list.ForceRebuildItems(false);
        _screen.Loop.Step(2);
        Assert.Equal("+0 +1 +2", Calls);
        Scroll(list, 200);
        Assert.Equal("-0 -1 +3 +4", Calls);
        list.ForceRebuildItems(true);
        // Rebuilt without a loop step: all three visible items are disabled before the first is
        // enabled again.
        Assert.Equal("-2 -3 -4 +2 +3 +4", Calls);
        list.Recycle();
        Assert.Equal("-2 -3 -4", Calls);
    }

    [Fact]
    public void An_item_that_leaves_before_it_is_ready_gets_no_view()
    {
        var list = Make<UILayoutGroup<SlowItem>>("""<UIPoolableVerticalLayoutGroup item="Item"/>""");
        list.SetItemEnabledAction(
            (item, index) =>
            {
                _calls.Add($"+{index}");
                return Task.CompletedTask;
            }
        );
        list.ItemCount = 9;
        list.ForceRebuildItems(true);
        Scroll(list, 200);
        _screen.Loop.Step(5);
        // Items 0 and 1 scrolled off after one frame, before their delay of two frames ended, and
        // so never reach the callback.
        Assert.Equal("+2 +3 +4", Calls);
    }

    /// <summary>Item 0 is ready at once; every other item waits until the test completes its task.</summary>
    private UILayoutGroupV2<Item> MakeSlowList(Dictionary<int, TaskCompletionSource<bool>> answers, int firstSlow = 1)
    {
        var list = Make<UILayoutGroupV2<Item>>("""<UIOptimizedVerticalLayoutGroup estimate="3"/>""");
        list.SetItemPrototype(list.Object.Find("Item"));
        list.SetLoadingItemPrototype(list.Object.Find("Item"));
        list.SetItemEnabledAction(
            (item, index) =>
            {
                _calls.Add($"+{index}");
                // Each request for a slow item stores a new source under its index, so a repeated
                // request can be answered again.
                return index < firstSlow ? Task.FromResult(true) : (answers[index] = new()).Task;
            }
        );
        list.SetItemDisabledAction((item, index) => _calls.Add($"-{index}"));
        list.ItemCount = 40;
        list.ForceRebuildItems();
        return list;
    }

    /// <summary>
    /// Gives the names of the active rows in hierarchy order; inactive templates and names that
    /// start with an underscore are left out.
    /// </summary>
    private static string Rows(ObjectView list) =>
        string.Join(
            ' ',
            Enumerable
                .Range(0, list.Transform.ChildCount)
                .Select(i => list.Transform.GetChild(i).Object)
                .Where(row => row.Active && !row.Name.StartsWith('_'))
                .Select(row => row.Name)
        );

    [Fact]
    public void Slow_items_wait_behind_a_placeholder()
    {
        Dictionary<int, TaskCompletionSource<bool>> answers = [];
        var list = MakeSlowList(answers);
        Assert.Equal(("+0 +1", "Item_0 Loading"), (Calls, Rows(list)));
        answers[1].SetResult(true); // in the frame of the request
        Assert.Equal("Item_0 Item_1", Rows(list));
        _screen.Loop.Step(9);
        // Item 2 is requested only after item 1 is there, and item 3 not before item 2 has
        // answered.
        Assert.Equal(("+2", "Item_0 Item_1 Loading"), (Calls, Rows(list)));
        Assert.Equal(300, ((RectTransform)list.Transform).Size.Y);

        list.Recycle();
        answers[2].SetResult(true);
        // Item 2 was never shown, so there is no -2, and its late answer calls nothing.
        Assert.Equal("-0 -1", Calls);
    }

    [Theory]
    [InlineData(0, "Item_0 Loading")]
    [InlineData(1, "Item_0 Item_1 Loading")]
    public void A_refused_item_is_asked_for_again(int refused, string rows)
    {
        Dictionary<int, TaskCompletionSource<bool>> answers = [];
        var list = MakeSlowList(answers, firstSlow: refused);
        _screen.Loop.Step();
        _calls.Clear();
        answers[refused].SetResult(false);
        Assert.DoesNotContain("Loading", Rows(list));
        _screen.Loop.Step(3);
        // The list asks again by itself within three frames.
        Assert.Equal($"+{refused}", Calls);
        answers[refused].SetResult(true);
        _screen.Loop.Step(3);
        // The item after the refused one is still waiting, hence the placeholder at the end.
        Assert.Equal(rows, Rows(list));
        // Assert.Throws wants exactly this type, so an ArgumentNullException would fail; the cast
        // picks the overload.
        Assert.Throws<ArgumentException>(() => list.SetItemPrototype((SceneObject?)null));
        Assert.Throws<ArgumentException>(() => list.SetLoadingItemPrototype(""));
    }
}
