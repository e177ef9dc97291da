/*
 * Checks how a view's attributes are turned into filled fields and connected widget events. The
 * nested view classes each declare one set of bindings against the same template, and Bind creates
 * such a view as a child of the opened owner panel and waits until it is ready. Some gaps must end
 * the creation with a BindingException that names the place, while others leave a field null or
 * are logged and skipped.
 */
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine.Views;
using Ostrel.Core.Loggers;
using Ostrel.UI;
using Tests.Engine.Animations;
using Tests.Framework;
using Tests.Game.Core;

namespace Tests.UI.Views;

public sealed class BindingTests : IDisposable
{
    private const string Template = """
        <UIButton name="Root" size="9 9">
          <UIText name="Cell1"/><UIText name="Cell2"/><UIText name="Cell3"/>
          <Object name="Part1"/><Object name="Part2"/>
          <UIButton name="Button1"/><UIButton name="Button2"/>
          <UIToggle name="Toggle"/>
        </UIButton>
        """;

    private readonly TestGame _screen = TestGame.WithViews();
    private readonly View _owner;

    public BindingTests() => _owner = _screen.Open<WindowPanel>();

    public void Dispose() => _screen.Dispose();

    public class Part : UIItem;

    public class Base : UIItem
    {
        [GameObject("Cell1")]
        public SceneObject? First;
    }

    public class Whole : Base
    {
        [Component("Cell2")]
        public UIText Second = null!;

        /// <summary>
        /// Cell2 exists but holds a text and no button, so the field stays null and the creation
        /// goes on.
        /// </summary>
        [Component("Cell2")]
        public UIButton? Wrong;

        /// <summary>
        /// Both ends of the range count: Cell1, Cell2 and Cell3, in this order.
        /// </summary>
        [Component("Cell${range}", 1, 3)]
        public List<UIText> Cells = null!;

        /// <summary>
        /// The key is the name of the object, such as Part1, and each part is opened along with its
        /// owner.
        /// </summary>
        [SubView("Part${range}", 1, 2)]
        public Dictionary<string, Part> Parts = null!;

        /// <summary>
        /// An absolute path is looked up in the scene and not below the view's own object.
        /// </summary>
        [Component("UIRoot/UIRoot2D", absolute: true)]
        public RectTransform Canvas = null!;
        public readonly List<string> Calls = [];

        [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
        public void OnClick() => Calls.Add("click");

        /// <summary>
        /// The index counts from 0 within the range and is not the number in the name: Button2
        /// passes 1.
        /// </summary>
        [ComponentEvent("Button${range}", ViewEventType.ButtonClick, 1, 2)]
        public void OnNumber(int index) => Calls.Add($"button {index}");

        /// <summary>
        /// Fails only after the yield, so the error arrives through the returned task and not
        /// through the call that raised the event.
        /// </summary>
        [ComponentEvent("Toggle", ViewEventType.ToggleValueChange)]
        public async Task OnToggle(bool isOn)
        {
            Calls.Add($"toggle {isOn}");
            await Task.Yield();
            throw new InvalidOperationException("lost");
        }
    }

    public sealed class Deep : Whole
    {
        /// <summary>
        /// Three levels take in Deep, Whole and Base, so the field that Base declares is bound as
        /// well.
        /// </summary>
        protected override int GetBindingDepth() => 3;
    }

    private T Bind<T>()
        where T : View => _screen.Await(_owner.CreateSubViewByGameObject<T>(Nodes.Make(Template, _screen.Loop.World)))!;

    [Fact]
    public void Fields_are_filled_by_path_and_type()
    {
        var view = Bind<Whole>();
        Assert.Equal(("Cell2", "UIRoot2D"), (view.Second.Name, view.Canvas.Name));
        Assert.Null(view.Wrong);
        Assert.Null(view.First); // declared on the base class, beyond the binding depth
        Assert.Equal(["Cell1", "Cell2", "Cell3"], view.Cells.Select(text => text.Name));
        Assert.Equal(["Part1", "Part2"], view.Parts.Keys);
        Assert.All(view.Parts.Values, part => Assert.Equal(ViewState.Opened, part.GetViewState()));
        Assert.Equal("Cell1", Bind<Deep>().First!.Name);
    }

    [Fact]
    public void Widgets_call_methods()
    {
        _screen.Loop.ExpectErrors(); // the handler's task fails
        var view = Bind<Whole>();
        view.Object.GetComponent<UIButton>()!.Clicked.Raise();
        view.Object.Find("Button2")!.GetComponent<UIButton>()!.Clicked.Raise();
        view.Object.Find("Toggle")!.GetComponent<UIToggle>()!.IsOn = true;
        // Lets the handler continue after its yield, so that its failure reaches the loop's
        // errors.
        _screen.Loop.Step();
        Assert.Equal(["click", "button 1", "toggle True"], view.Calls);
        Assert.Contains("lost", Assert.Single(_screen.Loop.Errors));
    }

    public sealed class Lost : UIItem
    {
        [GameObject("Nowhere")]
        public SceneObject Object1 = null!;
    }

    public sealed class Mute : UIItem
    {
        [ComponentEvent("Cell1", ViewEventType.ButtonClick)]
        public void OnClick() { }
    }

    /// <summary>
    /// Without a range there is no index to pass, so a handler with an int parameter does not fit
    /// the plain click.
    /// </summary>
    public sealed class Deaf : UIItem
    {
        [ComponentEvent("Button1", ViewEventType.ButtonClick)]
        public void OnClick(int index) { }
    }

    [Theory]
    [InlineData(typeof(Lost), "Lost.Object1: there is no object \"Nowhere\"")]
    [InlineData(typeof(Mute), "Root/Cell1 has no UIButton for")]
    [InlineData(typeof(Deaf), "Deaf.OnClick cannot be called as System.Action")]
    public void A_gap_is_named(Type type, string message)
    {
        var making = _owner.CreateSubViewByGameObject(type, Nodes.Make(Template, _screen.Loop.World));
        // The creation reports its failure through the task, so the wait has to be inside the
        // assertion.
        Assert.Contains(message, Assert.Throws<BindingException>(() => _screen.Await(making)).Message);
    }

    /// <summary>
    /// The first field has a range but is no collection, and the event type has no handle. Neither
    /// may keep the valid field between them from being bound.
    /// </summary>
    public sealed class Misdeclared : UIItem
    {
        [Component("Cell${range}", 1, 3)]
        public UIText? NoList;

        [GameObject("Cell2")]
        public SceneObject Next = null!;

        [ComponentEvent("Button1", ViewEventType.Undefined)]
        public void OnNothing() { }
    }

    [Fact]
    public void A_member_that_cannot_be_bound_is_logged_and_skipped()
    {
        using var log = new LogRecorder(LogLevelDef.Warning);
        var view = Bind<Misdeclared>();
        Assert.Null(view.NoList);
        Assert.Equal("Cell2", view.Next.Name);
        Assert.Collection(
            log.Lines,
            line => Assert.Contains("Component RangeBinding field error", line),
            line => Assert.EndsWith("Handle Binding failed, field:NoList", line),
            line => Assert.Contains("Cannot find binding handle", line)
        );
    }
}
