/*
 * Checks a tab bar that shows one of several pages, each created from a type given in the order of
 * the buttons. AddTabs builds the bar with four buttons and makes the window the parent of the
 * pages. The page types differ in how their refresh ends: normally, with false, late or with an
 * exception. The tests change pages by tap or by call and compare the selected page, the selected
 * button and the visibility of the pages.
 */
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.UITabGroups;
using Tests.Engine.Animations;
using Tests.Game.Core;
using Tests.UI.Views;

namespace Tests.UI.Common;

public sealed class TabTests : IDisposable
{
    private readonly TestGame _screen = TestGame.WithViews();

    public void Dispose() => _screen.Dispose();

    /// <summary>
    /// The pages derived from this one name no asset of their own and rely on this attribute.
    /// </summary>
    [Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/SimpleIcon.prefab")]
    public class Page : UIItem;

    public sealed class OtherPage : Page;

    public sealed class EmptyPage : Page
    {
        protected override Task<bool> OnRefresh(object? context = null) => Task.FromResult(false);
    }

    public sealed class SlowPage : Page
    {
        /// <summary>
        /// Static because the tabs create the page from its type, which leaves the test no instance
        /// to reach beforehand. A completed source cannot be completed again, so a test sets a new
        /// one first.
        /// </summary>
        public static TaskCompletionSource<bool> Ready = new();

        protected override Task<bool> OnRefresh(object? context = null) => Ready.Task;
    }

    public sealed class BrokenPage : Page
    {
        protected override Task<bool> OnRefresh(object? context = null) => throw new InvalidOperationException();
    }

    [Fact]
    public void A_page_that_cannot_be_shown_leaves_the_present_one()
    {
        var owner = _screen.Open<WindowPanel>();
        var tabs = AddTabs(owner);
        tabs.SetPageClasses([typeof(Page), typeof(OtherPage), typeof(EmptyPage), typeof(BrokenPage)]);
        // Connects a tap to the pages; the other direction needs no callback, as ChangePage
        // selects the button itself.
        tabs.AddOnSelectChangedCallBack(tabs.ChangePage);
        Assert.True(_screen.Await(tabs.ChangePage(0)));

        _screen.Tap(tabs.TransformFind("TabUIButtonGroup/B")!);
        Assert.Equal((1, 1), (tabs.GetSelectPageIndex(), tabs.ButtonGroup.SelectedIndex));
        Assert.False(tabs.GetPageByIndex(0)!.IsVisible());
        var page = tabs.GetPageByIndex(1)!;
        Assert.True(page.IsVisible() && page.Transform.Parent == owner.Transform);

        Assert.False(_screen.Await(tabs.ChangePage(2)));
        Assert.Throws<InvalidOperationException>(() => _screen.Await(tabs.ChangePage(3)));
        // Neither the refusal nor the exception may leave page and button out of step.
        Assert.Equal((1, 1), (tabs.GetSelectPageIndex(), tabs.ButtonGroup.SelectedIndex));
        Assert.True(page.IsVisible());
        tabs.Recycle();
        Assert.True(page == null);
    }

    [Fact]
    public void A_page_that_is_late_stays_hidden()
    {
        SlowPage.Ready = new();
        var tabs = AddTabs(_screen.Open<WindowPanel>());
        tabs.SetPageClasses([typeof(SlowPage), typeof(OtherPage)]);
        var late = tabs.ChangePage(0);
        Assert.True(_screen.Await(tabs.ChangePage(1)));
        // Completes page 0 only after page 1 is shown: the later request wins, and the earlier one
        // returns false.
        SlowPage.Ready.SetResult(true);
        Assert.False(_screen.Await(late));
        Assert.Equal((false, true), (tabs.GetPageByIndex(0)!.IsVisible(), tabs.GetPageByIndex(1)!.IsVisible()));
        Assert.Equal((1, 1), (tabs.GetSelectPageIndex(), tabs.ButtonGroup.SelectedIndex));
    }

    private TabsAbility AddTabs(WindowPanel owner)
    {
        var bar = Nodes.Make(
            """
            <Object name="Tabs" size="400 100">
              <Row name="TabUIButtonGroup" anchor="fill">
                <UIButtonGroup/>
                <UIButton name="A" size="90 90" selectedState="On"><Object name="On"/></UIButton>
                <UIButton name="B" size="90 90" selectedState="On"><Object name="On"/></UIButton>
                <UIButton name="C" size="90 90" selectedState="On"><Object name="On"/></UIButton>
                <UIButton name="D" size="90 90" selectedState="On"><Object name="On"/></UIButton>
              </Row>
            </Object>
            """,
            _screen.Loop.World
        );
        bar.Transform.SetParent(_screen.UI.GetCanvasByViewLevel("Dialog"), keepWorld: false);
        var tabs = _screen.Await(owner.CreateSubViewByGameObject<TabsAbility>(bar))!;
        tabs.SetPageParent(owner.Transform);
        return tabs;
    }
}
