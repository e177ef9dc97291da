using GameEngine;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Tests.Game.Core;
using Tests.Motions;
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
        protected override async Task Activate()
        {
            await Wait.Frames(2);
            await base.Activate();
        }
    }

    /// <summary>On the content of a scroll view that shows three items of 100 units.</summary>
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

    private void Scroll(View list, float way)
    {
        ((RectTransform)((ObjectView)list).Transform).AnchoredPosition += new System.Numerics.Vector2(0, way);
        _screen.Loop.Step();
    }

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
        Assert.Equal("+2 +3 +4", Calls);
    }

    /// <summary>Items 1 and later take two frames; item 1 is refused.</summary>
    [Fact]
    public void Slow_items_wait_behind_a_placeholder()
    {
        var list = Make<UILayoutGroupV2<Item>>("<UIOptimizedVerticalLayoutGroup/>");
        list.SetItemPrototype("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/ItemIcon.prefab");
        list.SetLoadingItemPrototype("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/ItemIcon.prefab");
        list.SetItemEnabledAction(
            async (item, index) =>
            {
                _calls.Add($"+{index}");
                if (index > 0)
                    await Wait.Frames(2);
                return index != 1;
            }
        );
        list.SetItemDisabledAction((item, index) => _calls.Add($"-{index}"));
        list.ItemCount = 4;
        list.ForceRebuildItems();
        Assert.Equal("+0 +1", Calls);
        _screen.Loop.Step();
        Assert.Equal("", Calls);
        _screen.Loop.Step(9);
        Assert.Equal("+2", Calls);
        var seen = Enumerable.Range(0, list.Transform.ChildCount).Select(i => list.Transform.GetChild(i).Object).Where(item => item.Active);
        Assert.Equal(["Item_0", "Item_2"], seen.Select(item => item.Name));
        list.Recycle();
        Assert.Equal("-0 -2", Calls);
    }
}
