using Game.Development;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;
using Tests.Framework;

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
        _console.GetComponent<ErrorNotifier>()!.Enabled = true;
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
        Assert.EndsWith("out", Notice);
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

    private string? Notice => _console.Find("Error") is { Active: true } notice ? notice.Find("Text")!.GetComponent<Text>()!.Value : null;

    private List<string> Rows => [.. Children("Log/Scroll/Viewport/Content").Select(row => LabelOf(row).Trim())];

    private void Switch(string group, string name)
    {
        var toggle = Children("Log/" + group).Single(child => LabelOf(child) == name).GetComponent<Toggle>()!;
        toggle.IsOn = !toggle.IsOn;
    }

    private IEnumerable<SceneObject> Children(string path)
    {
        var parent = _console.Find(path)!.Transform;
        return Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Object).Where(child => child.Active);
    }

    private static string LabelOf(SceneObject made) => made.Find("Label")!.GetComponent<Text>()!.Value;
}
