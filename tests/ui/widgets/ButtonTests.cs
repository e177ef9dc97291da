using GameEngine;
using Ostrel.UI;
using Tests.Engine.Animations;
using Tests.Engine.Input;

namespace Tests.UI.Widgets;

public sealed class ButtonTests : IDisposable
{
    private const string Tab =
        """<UIButton name="{0}" size="80 40" selectedState="On"><UIImage name="On" anchor="fill" active="false"/></UIButton>""";
    private readonly TestScreen _screen = new();
    private readonly List<string> _told = [];

    public void Dispose() => _screen.Dispose();

    private SceneObject Make(string template)
    {
        UICustomSetting.Localization = null; // loads the widget assembly, which registers its components
        var made = Nodes.Make(template, _screen.Game.World);
        made.Transform.SetParent(_screen.Canvas, keepWorld: false);
        return made;
    }

    private string Told()
    {
        string told = string.Join(" ", _told);
        _told.Clear();
        return told;
    }

    private UIButtonGroup MakeTabs(string attributes = "")
    {
        string tabs = string.Concat(new[] { "A", "B", "C" }.Select(name => Tab.Replace("{0}", name)));
        var group = Make(
                $"""
                <Row name="Tabs" size="300 40"><UIButtonGroup selectedIndex="1" {attributes}/>{tabs}
                  <UIButton name="Close" size="40 40"/><UIButton name="Sample" selectedState="On" active="false"><Object name="On"/></UIButton>
                </Row>
                """
            )
            .GetComponent<UIButtonGroup>()!;
        group.OnSelect.Add(index => _told.Add($"click {index}"));
        group.OnSelectedChanged.Add(index => _told.Add($"selected {index}"));
        _screen.Game.Step();
        return group;
    }

    private static string Selected(UIButtonGroup group)
    {
        var buttons = Enumerable.Range(0, group.ButtonCount).Select(i => group.GetButtonAtIndex(i)!).ToList();
        Assert.All(buttons, button => Assert.Equal(button.Selected, button.SelectedState!.Active));
        return string.Concat(buttons.Where(button => button.Selected).Select(button => button.Name));
    }

    [Fact]
    public void A_tap_selects_another_button_of_the_group()
    {
        var tabs = MakeTabs();
        Assert.Equal((3, "B"), (tabs.ButtonCount, Selected(tabs)));
        _screen.Tap(tabs.Object.Find("B")!.Rect!);
        _screen.Tap(tabs.Object.Find("Close")!.Rect!);
        Assert.Equal("", Told());
        _screen.Tap(tabs.Object.Find("C")!.Rect!);
        Assert.Equal(("click 2 selected 2", "C"), (Told(), Selected(tabs)));
        tabs.SelectIndex(2);
        tabs.SelectedIndex = 0;
        Assert.Equal(("", "A"), (Told(), Selected(tabs)));
        tabs.SelectIndex(1);
        tabs.DeselectAll();
        Assert.Equal(("selected 1", ""), (Told(), Selected(tabs)));
    }

    [Fact]
    public void The_owner_may_decide_which_click_selects()
    {
        var tabs = MakeTabs("""controlButtonState="false" """);
        _screen.Tap(tabs.Object.Find("A")!.Rect!);
        Assert.Equal(("click 0", "B"), (Told(), Selected(tabs)));
    }

    [Fact]
    public void Buttons_come_and_go_by_code()
    {
        var tabs = MakeTabs();
        tabs.ClearButtonList();
        Assert.Equal((0, -1), (tabs.ButtonCount, tabs.SelectedIndex));
        var added = Make(Tab.Replace("{0}", "D"));
        added.GetComponent<UIButton>()!.Clicked.Add(() => _told.Add("old"));
        tabs.AddButtonToGroup(added, 0);
        tabs.AddButtonToGroup(null, 1);
        _screen.Game.Step();
        _screen.Tap(added.Rect!);
        Assert.Equal(("click 0 selected 0", "D"), (Told(), Selected(tabs)));
        added.Destroy();
        tabs.SelectIndex(1);
    }

    [Fact]
    public void A_second_finger_makes_no_click()
    {
        var button = Make("""<UIButton name="Button" size="100 100"/>""");
        button.GetComponent<UIButton>()!.Clicked.Add(() => _told.Add("click"));
        var middle = TestScreen.MiddleOf(button.Rect!);
        _screen.Game.Input.Press(new(5, 5), 1);
        _screen.Tap(middle);
        Assert.Equal("", Told());
        _screen.Game.Input.Release(new(5, 5), 1);
        _screen.Tap(middle);
        Assert.Equal("click", Told());
    }

    [Fact]
    public void A_button_that_shrinks_under_the_finger_returns_to_its_size()
    {
        var button = Make("""<UIButton name="Button" size="100 100" scale="1.5" scaleOnPressDown="true"/>""");
        var middle = TestScreen.MiddleOf(button.Rect!);
        for (int i = 0; i < 3; i++)
        {
            _screen.Game.Input.Press(middle);
            _screen.Game.Seconds(.2);
            Assert.Equal(.9f, button.Transform.LocalScale.X, 1e-4f);
            _screen.Game.Input.Release(middle);
            _screen.Game.Seconds(.13); // the next press comes during the release animation
            Assert.True(button.Transform.LocalScale.X > 1.5f);
        }
        _screen.Game.Seconds(.2);
        Assert.Equal(1.5f, button.Transform.LocalScale.X);

        _screen.Game.Input.Press(middle);
        _screen.Game.Seconds(.2);
        button.Active = false;
        Assert.Equal(1.5f, button.Transform.LocalScale.X);
    }

    private SceneObject MakeHeld(string attributes)
    {
        var held = Make($"""<UIButton name="Held" size="100 100"><LongPress {attributes}/></UIButton>""");
        held.GetComponent<UIButton>()!.Clicked.Add(() => _told.Add("click"));
        var press = held.GetComponent<LongPress>()!;
        press.OnLongPress.Add(() => _told.Add("hold"));
        press.OnLongPressEnd.Add(() => _told.Add("end"));
        press.OnStateChanged.Add(isLong => _told.Add(isLong ? "on" : "off"));
        return held;
    }

    [Theory]
    [InlineData(.4, 0, "click")]
    [InlineData(.6, 0, "hold on end off")] // a long press cancels the click
    [InlineData(1.05, 0, "hold on hold hold end off")]
    [InlineData(.4, 30, "")] // the pointer moves away
    [InlineData(.6, 30, "hold on end off")]
    public void A_long_press_repeats_itself_until_the_release(double seconds, float move, string told)
    {
        var held = MakeHeld("""threshold="0.5" interval="0.2" """);
        var middle = TestScreen.MiddleOf(held.Rect!);
        _screen.Game.Input.Press(middle);
        _screen.Game.Seconds(seconds);
        _screen.Game.Input.Move(middle + new System.Numerics.Vector2(move * 2, 0));
        _screen.Game.Seconds(move > 0 ? 1 : .01);
        _screen.Game.Input.Release(middle + new System.Numerics.Vector2(move * 2, 0));
        _screen.Game.Step();
        Assert.Equal(told, Told());
    }

    [Fact]
    public void A_listener_may_end_the_press()
    {
        var held = MakeHeld("""threshold="0.5" interval="0.1" """);
        var press = held.GetComponent<LongPress>()!;
        press.OnLongPress.Add(press.LongPressEnd);
        var middle = TestScreen.MiddleOf(held.Rect!);
        _screen.Game.Input.Press(middle);
        _screen.Game.Seconds(2);
        _screen.Game.Input.Release(middle);
        _screen.Game.Step();
        Assert.Equal("hold end off", Told());
        press.LongPressStart();
        held.Active = false; // as when a row scrolls out of its list
        held.Active = true;
        _screen.Game.Seconds(2);
        Assert.Equal("", Told());
    }
}
