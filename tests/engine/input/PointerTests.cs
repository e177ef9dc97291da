/*
 * Sends taps, drags, keys and wheel turns through the input system and checks which handlers hear
 * of them and in what order. Listeners attached with Listen write to one shared log, which
 * ExpectLog compares and then empties, so each expectation covers what happened since the last
 * one. Whole gestures come from the test screen; tests that need something to happen in
 * mid-gesture queue raw input on the game and step it themselves. New pictures lie at the middle
 * of the canvas unless moved, and later ones cover earlier ones.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Input;

public sealed class PointerTests : IDisposable
{
    private readonly TestScreen _screen = new();
    private readonly List<string> _log = [];

    private TestLoop Game => _screen.Game;

    public void Dispose() => _screen.Dispose();

    /// <summary>Records its pointer events with the number of touches at that moment.</summary>
    private abstract class Listener : Component
    {
        public List<string> Log = [];

        /// <summary>
        /// The suffix appears unless exactly one touch is counted. Expected logs without it
        /// therefore also prove that the touch still exists during up, click and end.
        /// </summary>
        protected void Hear(string what) => Log.Add($"{Name} {what}{(GameLoop.Current.Input.TouchCount == 1 ? "" : " without a touch")}");
    }

    private sealed class Tapped : Listener, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent e) => Hear("down");

        public void OnPointerUp(PointerEvent e) => Hear("up");

        public void OnPointerClick(PointerEvent e) => Hear("click");
    }

    private sealed class Dragged : Listener, IBeginDrag, IDrag, IEndDrag
    {
        /// <summary>
        /// Sums up the moves instead of logging them, since the number of drag events depends on
        /// how a gesture is split into frames.
        /// </summary>
        public Vector2 Way;

        public void OnBeginDrag(PointerEvent e) => Hear("begin");

        public void OnDrag(PointerEvent e) => Way += e.Delta;

        public void OnEndDrag(PointerEvent e) => Hear("end");
    }

    private T Listen<T>(RectTransform rect)
        where T : Listener, new()
    {
        var listener = rect.Object.AddComponent<T>();
        // Replaces the listener's own list with the shared one, so that the order between
        // different objects can be seen.
        listener.Log = _log;
        return listener;
    }

    private void ExpectLog(string log)
    {
        Assert.Equal(log, string.Join(", ", _log));
        _log.Clear();
    }

    [Fact]
    public void A_click_goes_to_the_nearest_handler_upwards_and_to_no_other()
    {
        var window = _screen.AddPicture("window", 1000, 700);
        var panel = _screen.AddPicture("panel", 400, 400, window);
        panel.Object.AddComponent<Stopper>();
        var button = _screen.AddPicture("button", 200, 50, panel, y: 100);
        var label = _screen.AddPicture("label", 100, 30, button);
        int closed = 0,
            clicked = 0;
        window.Object.AddComponent<Button>().Clicked.Add(() => closed++);
        button.Object.AddComponent<Button>().Clicked.Add(() => clicked++);

        // The label has no handler, so the click climbs to the button and ends there; the window's
        // button must not hear it too.
        _screen.Tap(label);
        Assert.Equal((0, 1), (closed, clicked));
        // The panel has no button of its own, but its Stopper keeps the click from climbing on to
        // the window.
        _screen.Tap(panel);
        Assert.Equal((0, 1), (closed, clicked));
        // The panel reaches 200 from the middle and the window 500, so a point 300 to the right
        // hits the window alone.
        _screen.Tap(TestScreen.MiddleOf(window) + new Vector2(300, 0));
        Assert.Equal((1, 1), (closed, clicked));

        button.GetComponent<Button>()!.Interactable = false; // still blocks the tap
        _screen.Tap(label);
        Assert.Equal((1, 1), (closed, clicked));
    }

    [Fact]
    public void A_tap_and_a_drag_come_in_their_order_and_count_as_one_touch()
    {
        var item = _screen.AddPicture("item", 100, 100);
        Listen<Tapped>(item);
        Listen<Dragged>(item);

        _screen.Tap(item);
        ExpectLog("item down, item up, item click");
        Assert.Equal(0, Game.Loop.Input.TouchCount);

        _screen.Drag(item, new(9, 0)); // below the drag threshold
        ExpectLog("item down, item up, item click");

        _screen.Drag(item, new(3000, 10)); // far out of the window
        // Once a drag has begun, the release brings no click. The up comes before the end of the
        // drag.
        ExpectLog("item down, item begin, item up, item end");
        // The full distance arrives, including the part travelled before the threshold was passed.
        Assert.Equal(3000, item.GetComponent<Dragged>()!.Way.X, .01f);
        Assert.Equal(0, Game.Loop.Input.TouchCount);
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_handler()
    {
        var left = _screen.AddPicture("left", 100, 100, x: -50);
        var right = _screen.AddPicture("right", 100, 100, x: 50);
        Listen<Tapped>(left);
        Listen<Tapped>(right);
        // Moves from the middle of the left picture to the middle of the right one. The press
        // stays with the left, which hears the up, and the right hears nothing at all.
        _screen.Drag(left, new(100, 0));
        ExpectLog("left down, left up");

        // A move of 20 would start a drag if anything here handled drags. Without such a handler
        // it remains a click, because the release is still on the same picture.
        _screen.Drag(left, new(20, 0)); // no drag handler here
        ExpectLog("left down, left up, left click");
    }

    [Fact]
    public void A_dragged_list_lets_go_of_the_button_under_the_finger()
    {
        var list = _screen.AddPicture("list", 400, 400);
        var button = _screen.AddPicture("button", 100, 100, list);
        Listen<Dragged>(list);
        Listen<Tapped>(button);
        _screen.Drag(button, new(40, 0));
        // The press belongs to the button and the drag to the list above it. When the list takes
        // over, the button still gets its up, so it does not stay pressed, but no click.
        ExpectLog("button down, list begin, button up, list end");
    }

    /// <summary>
    /// The click is withheld only when the new picture is tapped both soon after and close to the
    /// last tap. Waiting .6 seconds or moving 40 away is enough to make it count.
    /// </summary>
    [Theory]
    [InlineData(.2, 5, "background down, background up")] // a double click belongs to the button
    [InlineData(.6, 5, "background down, background up, background click")]
    [InlineData(.2, 40, "background down, background up, background click")]
    public void What_has_come_under_the_pointer_takes_no_second_half_of_a_double_click(double pause, int distance, string log)
    {
        var button = _screen.AddPicture("button", 100, 100);
        Listen<Tapped>(button);
        var at = TestScreen.MiddleOf(button);
        _screen.Tap(at);
        Game.Seconds(pause);
        _screen.Tap(at);
        // The same button may be clicked twice in quick succession, because it was already there
        // at the first tap.
        ExpectLog("button down, button up, button click, button down, button up, button click");

        // Appears over the button after its last click, so the next tap meets something that the
        // player had not seen when tapping before.
        Listen<Tapped>(_screen.AddPicture("background", 500, 500));
        Game.Seconds(pause);
        _screen.Tap(at + new Vector2(distance, 0));
        ExpectLog(log);
    }

    [Theory]
    [InlineData(1.5, "price down, price up")]
    [InlineData(2.1, "price down, price up, price click")]
    public void A_price_that_has_come_under_the_pointer_is_not_paid_by_who_presses_again(double pause, string log)
    {
        // This tap comes before the price exists and at the spot where it will appear.
        _screen.Tap(TestScreen.MiddleOf(_screen.Canvas));
        var price = _screen.AddPicture("price", 100, 100);
        // Asks for a longer wait than other pictures: 1.5 seconds are still too short here, while
        // .6 were enough for the background above.
        price.Object.AddComponent<Deliberate>();
        Listen<Tapped>(price);
        Game.Seconds(pause);
        _screen.Tap(price);
        ExpectLog(log);
    }

    [Fact]
    public void After_a_click_what_has_come_under_the_pointer_can_be_dragged_at_once()
    {
        _screen.Tap(TestScreen.MiddleOf(_screen.Canvas));
        var item = _screen.AddPicture("item", 100, 100);
        Listen<Dragged>(item);
        // No time passes after the tap. Only clicks are held back from what has just appeared;
        // drags are not.
        _screen.Drag(item, new(40, 0));
        ExpectLog("item begin, item end");
    }

    [Fact]
    public void A_reused_row_and_a_switch_take_one_half_of_a_double_click()
    {
        var row = _screen.AddPicture("row", 200, 100);
        var claim = _screen.AddPicture("claim", 100, 100, row);
        Listen<Tapped>(claim);
        _screen.Tap(claim);
        // Marks the row as new although its objects stay the same, as when a list shows other data
        // in it. This reaches the button inside, whose second click is then withheld.
        Game.Loop.Input.Renew(row.Object);
        _screen.Tap(claim);
        ExpectLog("claim down, claim up, claim click, claim down, claim up");

        var toggle = _screen.AddPicture("switch", 100, 100, x: 300).Object.AddComponent<Toggle>();
        _screen.Tap((RectTransform)toggle.Transform);
        // If this second tap counted, the switch would be off again.
        _screen.Tap((RectTransform)toggle.Transform);
        Assert.True(toggle.IsOn);
    }

    [Fact]
    public void A_long_press_can_call_off_the_click()
    {
        var item = _screen.AddPicture("item", 100, 100);
        Listen<Tapped>(item);
        var press = item.Object.AddComponent<Canceller>();
        _screen.Tap(item);
        // Calling off the click leaves the up in place, so a handler can rely on each down being
        // followed by an up.
        ExpectLog("item down, item up");
        // A disabled component gets no events, so nothing calls off the next click.
        press.Enabled = false;
        _screen.Tap(item);
        ExpectLog("item down, item up, item click");
    }

    private sealed class Canceller : Component, IPointerDown
    {
        public void OnPointerDown(PointerEvent e) => e.CancelClick();
    }

    /// <summary>
    /// Losing the focus ends the drag properly. In the other cases the handler is gone, disabled or
    /// hidden by then and must not be called any more, not even with the end.
    /// </summary>
    [Theory]
    [InlineData("focus", "item begin, item end")]
    [InlineData("destroy", "item begin")]
    [InlineData("disable", "item begin")]
    [InlineData("hide", "item begin")]
    public void What_ends_a_drag_ends_it_once(string how, string log)
    {
        var item = _screen.AddPicture("item", 100, 100);
        var dragged = Listen<Dragged>(item);
        var at = TestScreen.MiddleOf(item);
        Game.Input.Press(at);
        // Queued together with the press and handled in one step; 20 is far enough to begin the
        // drag.
        Game.Input.Move(at + new Vector2(20, 0));
        Game.Step();
        switch (how)
        {
            case "focus":
                Game.Input.Focus(false);
                break;
            case "destroy":
                item.Object.Destroy();
                break;
            case "disable":
                dragged.Enabled = false;
                break;
            case "hide":
                item.Object.Active = false;
                break;
        }
        Game.Step();
        // The finger goes on moving and lets go after the drag has ended. None of this may reach
        // the handler, so the way stays at 20 and no second end is logged.
        Game.Input.Move(at + new Vector2(40, 0));
        Game.Input.Release(at);
        Game.Step();
        ExpectLog(log);
        Assert.Equal(new(20, 0), dragged.Way);
        Assert.Equal(0, Game.Loop.Input.TouchCount);
    }

    [Fact]
    public void Two_fingers_are_two_touches()
    {
        Game.Input.Press(new Vector2(100, 100));
        Game.Input.Press(new Vector2(200, 100), pointer: 1);
        Game.Step();
        Assert.True(Game.Loop.Input.WasPressed);
        Game.Input.Move(new(250, 100), pointer: 1);
        Game.Step();
        // WasPressed holds only for the frame of the press, even while both fingers stay down.
        Assert.False(Game.Loop.Input.WasPressed);
        Assert.Equal([new(0, new(100, 100), TouchPhase.Stationary), new(1, new(250, 100), TouchPhase.Moved)], Game.Loop.Input.Touches);
        Game.Input.Release(new(100, 100));
        Game.Step();
        // The second finger keeps its number 1 after the first is lifted, and rests because it did
        // not move in this frame.
        Assert.Equal([new(1, new(250, 100), TouchPhase.Stationary)], Game.Loop.Input.Touches);
    }

    [Fact]
    public void A_held_key_goes_down_once()
    {
        Game.Input.Add(new(InputKind.KeyDown, Key: Key.Escape));
        Game.Step();
        Assert.True(Game.Loop.Input.WasKeyPressed(Key.Escape));
        // A second key down without a key up between them is what a held key repeats, so it is no
        // new press.
        Game.Input.Add(new(InputKind.KeyDown, Key: Key.Escape));
        Game.Step();
        Assert.False(Game.Loop.Input.WasKeyPressed(Key.Escape));
        // Up and down arrive within the same frame and must still count as a new press. Comparing
        // only the state at the ends of frames would miss it.
        Game.Input.Add(new(InputKind.KeyUp, Key: Key.Escape));
        Game.Input.Press(Key.Escape);
        Game.Step();
        Assert.True(Game.Loop.Input.WasKeyPressed(Key.Escape));
    }

    [Fact]
    public void The_wheel_is_an_axis_where_only_the_board_lies()
    {
        _screen.AddPicture("panel", 100, 100);
        // The first turn is beside the panel and gives 2 * .1 = .2. The second is over the panel
        // and is left out; with it the axis would be .7.
        Game.Input.Wheel(new(10, 10), 2);
        Game.Input.Wheel(TestScreen.MiddleOf(_screen.Canvas), 5);
        Game.Step();
        Assert.Equal(.2f, Game.Loop.Input.WheelAxis, .0001f);
        Game.Step();
        // The axis holds the turns of one frame and falls back to 0 without new ones.
        Assert.Equal(0, Game.Loop.Input.WheelAxis);
    }
}
