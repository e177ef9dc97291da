/*
 * Checks how the program closes, how components hear of focus, and which addresses are opened. The
 * tests play the system through _test.Input and collect what happens in _log, into which the
 * nested Listener writes as well, so the order across votes and callbacks can be compared.
 */
using GameEngine;

namespace Tests.Engine.Services;

public sealed class ApplicationTests : IDisposable
{
    private readonly TestLoop _test = new();
    private readonly List<string> _log = [];

    public void Dispose() => _test.Dispose();

    private Application Application => _test.Loop.Application;

    [Fact]
    public void Who_refuses_to_close_can_end_the_program_later()
    {
        new SceneObject("Listener").AddComponent<Listener>().Log = _log;
        Application.MayQuit = () =>
        {
            _log.Add("vote");
            return false;
        };
        // Closing the window is asked for here and voted on in the next step, while Quit votes at
        // once.
        _test.Input.AskToClose();
        _test.Step();
        Application.Quit();
        Assert.False(Application.HasQuit);
        // From here no vote is taken: the log stays at two votes. The second Quit changes nothing,
        // so OnQuit runs once.
        Application.NextQuitIsFinal = true;
        Application.Quit();
        Application.Quit();
        Assert.True(Application.HasQuit);
        Assert.Equal(["vote", "vote", "quit"], _log);
    }

    [Fact]
    public void A_vote_that_fails_does_not_keep_the_window_open()
    {
        _test.ExpectErrors();
        // A vote that throws counts as consent and leaves one error.
        Application.MayQuit = () => throw new InvalidOperationException("broken");
        _test.Input.AskToClose();
        _test.Step();
        Assert.True(Application.HasQuit);
        Assert.Single(_test.Errors);
    }

    [Fact]
    public void Components_hear_of_focus_only_when_it_changes()
    {
        new SceneObject("Listener").AddComponent<Listener>().Log = _log;
        Application.MinimisedChanged += minimised => _log.Add(minimised ? "background" : "foreground");
        // The loop starts with focus, so this first call reports nothing. Minimising and restoring
        // are told apart from focus and add no focus entries.
        _test.Input.Focus(true);
        _test.Input.Focus(false);
        _test.Input.Minimise();
        _test.Input.Restore();
        _test.Input.Focus(true);
        _test.Step();
        Assert.Equal(["focus False", "background", "foreground", "focus True"], _log);
    }

    /// <summary>
    /// Just http and https pass. Empty and null are refused with false, not with an exception.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a?b=1", true)]
    [InlineData("http://example.com/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("calc.exe", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void Only_web_addresses_reach_the_browser(string? address, bool opens)
    {
        Assert.Equal(opens, Links.Open(address));
        // The test window records the links it is asked to open, so a refused address must leave
        // the list empty.
        Assert.Equal(opens ? [address!] : [], _test.World.Window.Links);
    }

    private sealed class Listener : Component
    {
        public List<string> Log { get; set; } = [];

        protected override void OnFocusChanged(bool focused) => Log.Add($"focus {focused}");

        protected override void OnQuit() => Log.Add("quit");
    }
}
