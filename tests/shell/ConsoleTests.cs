using Game.Development;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;
using Tests.Framework;
using Console = Game.Development.Console;

namespace Tests.Shell;

public sealed class ConsoleTests : IDisposable
{
    private static readonly LogTag _harbour = new("Harbour"),
        _lamp = new("Lamp");

    private readonly TestLoop _loop = new(content: true);
    private readonly LogRecorder _log = new();
    private readonly SceneObject _console;

    public ConsoleTests()
    {
        ComponentRegistry.Add(typeof(UIText).Assembly);
        ComponentRegistry.Add(typeof(ErrorNotifier).Assembly);
        _console = _loop.Loop.Assets.Load<Prefab>("Game/Prefabs/Console").Get<Prefab>()!.Create();
        _console.GetComponent<ErrorNotifier>()!.EnableNotifier = true;
    }

    public void Dispose()
    {
        _loop.Dispose();
        _log.Dispose();
    }

    [Fact]
    public void Errors_show_one_after_the_other()
    {
        Logger.Warning(_lamp, "low");
        _loop.Step();
        Assert.Null(Notice);
        Logger.Error(_lamp, "out");
        Logger.Error(_harbour, "empty");
        _loop.Step();
        Assert.Equal("[Lamp]  out", Notice);
        _loop.Seconds(2.9);
        Assert.EndsWith("out", Notice);
        _loop.Seconds(.2);
        Assert.EndsWith("empty", Notice);
        _loop.Seconds(3.1);
        Assert.Null(Notice);
    }

    [Fact]
    public void The_log_can_be_searched_by_level_and_tag()
    {
        Logger.Info(_harbour, "a boat");
        Logger.Warning(_lamp, "low");
        Logger.Error(_lamp, "out");
        _loop.Input.Press(Key.BackQuote);
        _loop.Step();
        Assert.Equal(["a boat", "low", "out"], Rows.TakeLast(3));
        Switch("Tags", "Lamp");
        Assert.Equal("a boat", Rows[^1]);
        Switch("Tags", "Lamp");
        Switch("Levels", "Error");
        Assert.Equal(["a boat", "low"], Rows.TakeLast(2));
        _loop.Input.Press(Key.BackQuote);
        _loop.Step();
        Assert.Empty(Rows);
    }

    [Theory]
    [InlineData("123", .9, true)]
    [InlineData("4123", .9, true)] // a wrong click before does not count
    [InlineData("12", .1, false)]
    [InlineData("132", .1, false)]
    [InlineData("123", 1.1, false)]
    public void Quick_clicks_in_the_right_quadrants_open_it(string quadrants, double pause, bool opens)
    {
        _console.GetComponent<GestureMonitor>()!.TouchQuadrantRequired = [1, 2, 3];
        foreach (char quadrant in quadrants)
        {
            _loop.Input.Tap(new(quadrant is '1' or '3' ? 100 : 1000, quadrant is '1' or '2' ? 100 : 700));
            _loop.Seconds(pause);
        }
        Assert.Equal(opens, Console.IsOpen);
    }

    [Fact]
    public void A_tap_on_the_notice_opens_it_and_shows_the_next_error()
    {
        Logger.Error(_lamp, "out");
        Logger.Error(_harbour, "empty");
        _loop.Step();
        _console.Find("Error")!.GetComponent<Button>()!.Clicked.Raise();
        Assert.Equal(("[Harbour]  empty", "empty"), (Notice, Rows[^1]));
    }

    [Fact]
    public void All_kept_entries_have_a_row_and_rows_are_used_again()
    {
        for (int i = 0; i <= Logger.DefaultCapacity; i++)
            Logger.Info(_lamp, $"line {i}");
        Console.Open();
        Assert.Equal((Logger.DefaultCapacity, "line 1"), (Rows.Count, Rows[0]));
        var first = Children("Scroll/Viewport/Content").First();
        var tabs = _console.GetComponentInChildren<UIButtonGroup>()!;
        tabs.SelectIndex(1);
        Assert.Empty(Rows);
        tabs.SelectIndex(0);
        Assert.Same(first, Children("Scroll/Viewport/Content").First());
    }

    [Theory]
    [InlineData("boom", "boom", "boom\n>>>> Tests.Shell.ConsoleTests:")]
    [InlineData("boom\nstack traceback: x", "boom    <b><Lua Stack ...></b>", "boom\nstack traceback: x")]
    public void A_click_on_a_row_shows_its_stack(string text, string collapsed, string expanded)
    {
        Logger.Warning(_lamp, text);
        Console.Open();
        Assert.Equal(collapsed, Rows[^1]);
        Children("Scroll/Viewport/Content").Last().GetComponent<Button>()!.Clicked.Raise();
        Assert.StartsWith(expanded, Rows[^1]);
    }

    private string? Notice => _console.Find("Error") is { Active: true } notice ? notice.Find("Text")!.GetComponent<Text>()!.Value : null;

    private List<string> Rows => [.. Children("Scroll/Viewport/Content").Select(row => LabelOf(row).Trim())];

    private void Switch(string group, string name)
    {
        var toggle = Children(group).Single(child => LabelOf(child) == name).GetComponent<Toggle>()!;
        toggle.IsOn = !toggle.IsOn;
    }

    private IEnumerable<SceneObject> Children(string path)
    {
        var parent = _console.Find("Window/Tabs/Log/" + path)!.Transform;
        return Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Object).Where(child => child.Active);
    }

    private static string LabelOf(SceneObject made) => made.Find("Label")!.GetComponent<Text>()!.Value;
}
