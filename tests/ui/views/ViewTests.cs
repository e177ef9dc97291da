using Game.Constant;
using GameEngine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Ostrel.Core.Events;
using Tests.Engine.Animations;
using Tests.Game.Core;

namespace Tests.UI.Views;

public sealed class ViewTests : IDisposable
{
    private readonly TestGame _screen = TestGame.WithViews();
    private readonly View _owner;

    public ViewTests() => _owner = _screen.Open<WindowPanel>();

    public void Dispose() => _screen.Dispose();

    /// <summary>A view whose context decides how it opens: a result, an error, or a task to await.</summary>
    public class Part : UIItem
    {
        public List<string> Calls { get; } = [];
        public bool Closes { get; set; } = true;

        [Event(EventIdDef.BuyLand)]
        public void OnBuyLand(IEvent e) => Calls.Add("event");

        protected override void OnActivate() => Calls.Add("activate");

        protected override async Task<bool> OnOpen(object? context)
        {
            Calls.Add($"open {context}".TrimEnd());
            if (context is Task<bool> later)
                return await later;
            return context is Exception error ? throw error : context is not false;
        }

        protected override bool OnClose()
        {
            Calls.Add("close");
            return Closes;
        }
    }

    public sealed class Whole : Part
    {
        [SubView("A", context: "a")]
        public Part A = null!;

        [SubView("B")]
        public Part B = null!;
    }

    private SceneObject Make() =>
        Nodes.Make("""<Object name="Whole" size="9 9"><Object name="A"/><Object name="B"/></Object>""", _screen.Loop.World);

    [Fact]
    public void Bound_views_live_with_their_owner()
    {
        var view = _screen.Await(_owner.CreateSubViewByGameObject<Whole>(Make()))!;
        GameEvents.Dispatch(EventIdDef.BuyLand);
        Assert.False(_screen.Await(view.Open()));
        var (a, b) = (view.A, view.B);
        view.Recycle();
        GameEvents.Dispatch(EventIdDef.BuyLand);
        view.Recycle();
        Assert.Equal(["activate", "open", "close"], view.Calls.Except(["event"]));
        Assert.Equal(["activate", "open a", "event", "close"], a.Calls);
        Assert.Equal(["activate", "open", "event", "close"], b.Calls);
    }

    [Fact]
    public void A_view_whose_object_is_gone_equals_null()
    {
        var view = _screen.Await(_owner.CreateSubViewByGameObject<Part>(Make()))!;
        Assert.True(view != null && view && view.IsVisible());
        view!.Object.Destroy();
        Assert.True(view == null);
        Assert.False(view || view!.IsVisible() || view == _owner as ObjectView);
        Assert.Null(view.AttachTimer(1, null));
        view.SetActive(true);
    }

    [Fact]
    public void Everybody_who_waits_for_the_end_hears_of_it()
    {
        using var patience = new CancellationTokenSource();
        Task first = _owner.WaitForRecycle(default),
            impatient = _owner.WaitForRecycle(patience.Token),
            last = _owner.WaitForRecycle(default);
        patience.Cancel();
        Assert.True(impatient.IsCanceled);
        Assert.False(first.IsCompleted || last.IsCompleted);
        _owner.Recycle();
        Assert.True(first.IsCompletedSuccessfully && last.IsCompletedSuccessfully && _owner.WaitForRecycle(default).IsCompleted);
    }

    [Fact]
    public void A_view_that_does_not_want_to_close_stays()
    {
        var view = _screen.Await(_owner.CreateSubViewByGameObject<Part>(Make()))!;
        view.Closes = false;
        view.Recycle();
        GameEvents.Dispatch(EventIdDef.BuyLand);
        Assert.Equal(["activate", "open", "close", "event"], view.Calls);
        Assert.Equal(ViewState.Opened, view.GetViewState());
    }

    [Fact]
    public void What_ends_while_it_opens_hears_no_events()
    {
        var opens = new TaskCompletionSource<bool>();
        var view = _screen.Await(_owner.ActivateSubViewByGameObject<Part>(Make()))!;
        var opening = view.Open(opens.Task);
        Assert.False(_screen.Await(view.Open()));
        view.Recycle();
        opens.SetResult(true);
        Assert.False(_screen.Await(opening));
        GameEvents.Dispatch(EventIdDef.BuyLand);
        Assert.DoesNotContain("event", view.Calls);
    }

    /// <summary>A panel that fails to open must not leave the waiting panel on the screen.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_view_that_fails_leaves_nothing_behind(bool throws)
    {
        var parent = new SceneObject("Parent", rect: true).Transform;
        var opens = new TaskCompletionSource<bool>();
        var making = _owner.CreateSubView<Part>(
            parent,
            "Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/GoodsIcon.prefab",
            loadSync: true,
            context: opens.Task
        );
        Assert.Equal((1, true), (parent.ChildCount, WaitingPanel.ActiveInHierarchy));
        if (throws)
            opens.SetException(new InvalidOperationException("no way"));
        else
            opens.SetResult(false);
        _screen.Loop.Step();
        Assert.Equal((0, false, throws), (parent.ChildCount, WaitingPanel.ActiveInHierarchy, making.IsFaulted));
        Assert.True(throws || _screen.Await(making) == null);
    }

    [Fact]
    public void Top_views_and_parts_are_made_in_different_ways()
    {
        Assert.Null(_screen.Await(View.CreateTopView<Part>(default)));
        Assert.Null(_screen.Await(_owner.CreateSubView<WindowPanel>(null)));
    }

    private static SceneObject WaitingPanel =>
        SceneObject.FindByPath("UIRoot/UIRoot2D/UILoading/WaitingPanel") ?? SceneObject.FindByPath("UIRoot/UIRoot2D/UICache/WaitingPanel")!;
}
