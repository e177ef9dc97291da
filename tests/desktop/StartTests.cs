/*
 * Checks what a user meets before the game runs: the message when there is no screen, the reading
 * of the switches, and the line breaks of a message. The first starts the real program as a
 * process of its own, the others call the code directly.
 */
using System.Diagnostics;
using Desktop;

namespace Tests.Desktop;

public class StartTests
{
    /// <summary>Without this check Raylib would crash with a native stack trace.</summary>
    [Fact]
    public void Without_a_screen_there_is_one_sentence_that_helps()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // The program's assembly runs with the runtime settings and dependency list of the tests.
        string tests = Path.Combine(AppContext.BaseDirectory, "Tests");
        var start = new ProcessStartInfo(
            "dotnet",
            ["exec", "--runtimeconfig", tests + ".runtimeconfig.json", "--depsfile", tests + ".deps.json", typeof(Host).Assembly.Location]
        )
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        // Both variables must go, since either could lead to a screen.
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        using var process = Process.Start(start)!;
        // Reads to the end before waiting, because a full pipe would hold up the process.
        string errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.Equal(1, process.ExitCode);
        Assert.StartsWith("The game needs a screen", errors);
        Assert.Single(errors.Trim().Split('\n'));
    }

    [Theory]
    [InlineData("--size 800x600 --after 2.5 --screenshot a.png --graphics card", "")]
    [InlineData("--size 800", "--size 800")]
    [InlineData("--after 1 --size -8x5", "--size -8x5")]
    [InlineData("--graphics new", "--graphics new")]
    [InlineData("--after", "--after")]
    [InlineData("--other 1", "--other 1")]
    public void Switches_are_understood_or_named(string line, string invalid)
    {
        // A bad switch is named together with its value, or alone if it has none.
        Assert.Equal(invalid.Length == 0, Options.Parse(line.Split(' '), out string named) is not null);
        Assert.Equal(invalid, named);
    }

    /// <summary>
    /// At most 12 characters fit: "/a/path/with" is exactly 12, so a word without spaces is cut
    /// there. Breaks already in the text remain.
    /// </summary>
    [Theory]
    [InlineData("Is the disk full?\n\nAccess to /home/a/b is denied.", "Is the disk\nfull?\n\nAccess to\n/home/a/b is\ndenied.")]
    [InlineData("/a/path/without/spaces", "/a/path/with\nout/spaces")]
    [InlineData("", "")]
    public void Lines_of_a_message_fit_into_the_window(string text, string lines) =>
        Assert.Equal(lines, LineBreaks.Insert(text, line => line.Length <= 12));
}
