using System.Numerics;
using GameEngine;
using Tests.Engine.Input;

namespace Tests.Engine.Widgets;

public sealed class InputFieldTests : IDisposable
{
    private readonly TestScreen _screen = new();
    private readonly RectTransform _area;
    private readonly InputField _field;
    private readonly Text _label;
    private readonly List<string> _log = [];

    public InputFieldTests()
    {
        _area = _screen.AddPicture("Field", 300, 50);
        _label = _screen.Add("Text", 280, 40, _area).Object.AddComponent<Text>();
        _label.Alignment = Alignment.Left;
        _screen.Add("Hint", 280, 40, _area);
        _field = _area.Object.AddComponent<InputField>();
        _field.Selected.Add(() => _log.Add("selected"));
        _field.Changed.Add(text => _log.Add(text));
        _field.Ended.Add(text => _log.Add("end " + text));
    }

    private HeadlessInput Input => _screen.Game.Input;

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void Typing_begins_with_a_press_and_ends_with_enter_or_a_press_elsewhere()
    {
        int behind = 0;
        _screen.Canvas.Object.AddComponent<Button>().Clicked.Add(() => behind++);
        Assert.True(_area.Find("Hint")!.Active);
        Input.Type("lost");
        _screen.Tap(_area);
        Input.Type("Bo");
        Input.Press(Key.Escape); // restores the text without closing the window behind
        _screen.Game.Step();
        Assert.False(_screen.Game.Loop.Input.WasKeyPressed(Key.Escape));
        _screen.Tap(_area);
        Input.Type("Al");
        Input.Press(Key.Enter);
        _screen.Game.Step();
        Assert.False(_area.Find("Hint")!.Active);
        _screen.Tap(_area);
        _screen.Tap(new Vector2(10, 10));
        Assert.Equal(["selected", "B", "Bo", "", "end ", "selected", "A", "Al", "end Al", "selected", "end Al"], _log);
        Assert.Equal((1, "Al"), (behind, _label.Value));

        _field.Interactable = false;
        _screen.Tap(_area);
        Input.Type("x");
        _screen.Game.Step();
        Assert.Equal("Al", _field.Text);
    }

    /// <summary>
    /// Arrows: &lt; &gt;, with shift { }, with control [ ]. Backspace and Delete: - +. Home and End: ^ $. Capitals are pressed with control.
    /// </summary>
    private void Play(string keys)
    {
        foreach (char key in keys)
            switch (key)
            {
                case '<' or '>':
                    Input.Press(key == '<' ? Key.Left : Key.Right);
                    break;
                case '{' or '}':
                    Input.Press(key == '{' ? Key.Left : Key.Right, shift: true);
                    break;
                case '[' or ']':
                    Input.Press(key == '[' ? Key.Left : Key.Right, control: true);
                    break;
                case '-':
                    Input.Press(Key.Backspace);
                    break;
                case '+':
                    Input.Press(Key.Delete);
                    break;
                case '^':
                    Input.Press(Key.Home);
                    break;
                case '$':
                    Input.Press(Key.End);
                    break;
                case >= 'A' and <= 'Z':
                    Input.Press(Enum.Parse<Key>(key.ToString()), control: true);
                    break;
                default:
                    Input.Type(key.ToString());
                    break;
            }
        _screen.Game.Step();
    }

    [Theory]
    [InlineData("abc<x", "abxc")]
    [InlineData("abc^+$-", "b")]
    [InlineData("abc-----+", "")]
    [InlineData("abc<{{x", "xc")]
    [InlineData("abc{{<x", "axbc")] // the arrow key collapses the selection
    [InlineData("one two[x", "one xtwo")]
    [InlineData("one two^]x", "one xtwo")]
    [InlineData("abAX", "")]
    [InlineData("abAC$VV", "ababab")]
    [InlineData("abA-Z", "ab")]
    [InlineData("a😀b<-c", "acb")] // deletes both halves of the surrogate pair
    [InlineData("a😀b<<x", "ax😀b")]
    [InlineData("a\tb\n", "ab")]
    public void The_usual_keys_work(string keys, string text)
    {
        _screen.Tap(_area);
        Play(keys);
        Assert.Equal(text, _field.Text);
        Assert.Equal(text, _label.Value);
    }

    [Fact]
    public void Filters_see_what_is_typed_and_pasted_and_the_last_one_decides()
    {
        _field.Filters.Add((_, _, _) => '?');
        _field.Filters.Add(
            (text, index, typed) =>
                typed == 'x' ? '\0'
                : index == 0 ? char.ToUpperInvariant(typed)
                : typed
        );
        _screen.Game.World.Window.Clipboard = "xaxb\n";
        _screen.Tap(_area);
        Play("xVcx<<<d");
        Assert.Equal("DAbc", _field.Text);
    }

    [Fact]
    public void A_long_text_moves_along_with_the_caret()
    {
        _screen.Tap(_area);
        string text = string.Concat(Enumerable.Range(10, 60));
        Input.Type(text);
        _screen.Game.Step();
        Assert.Equal(text, _field.Text);
        Assert.True(text.EndsWith(_label.Value, StringComparison.Ordinal) && _label.PreferredWidth is > 200 and <= 280);
        Play("^");
        Assert.True(text.StartsWith(_label.Value, StringComparison.Ordinal) && _label.PreferredWidth is > 200 and <= 280);
    }

    [Fact]
    public void The_mouse_sets_the_caret_and_selects()
    {
        _field.Text = "mmmmmmmmmm";
        float letter = _label.PreferredWidth / 10;
        var start = TestScreen.MiddleOf(_area) + new Vector2(-140, 0);
        _screen.Tap(start + new Vector2(letter * 3.1f, 0));
        Play("x");
        Assert.Equal("mmmxmmmmmmm", _field.Text);
        _screen.Game.Seconds(1);
        Input.Press(start + new Vector2(letter * .1f, 0));
        Input.Move(start + new Vector2(letter * 3.1f, 0));
        Input.Release(start + new Vector2(letter * 3.1f, 0));
        Play("y");
        Assert.Equal("yxmmmmmmm", _field.Text);
        _screen.Tap(_area);
        _screen.Tap(_area);
        Play("z");
        Assert.Equal("z", _field.Text);
    }
}
