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
        string tests = Path.Combine(AppContext.BaseDirectory, "Tests");
        var start = new ProcessStartInfo(
            "dotnet",
            ["exec", "--runtimeconfig", tests + ".runtimeconfig.json", "--depsfile", tests + ".deps.json", typeof(Host).Assembly.Location]
        )
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        using var process = Process.Start(start)!;
        string errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.Equal(1, process.ExitCode);
        Assert.StartsWith("The game needs a screen", errors);
        Assert.Single(errors.Trim().Split('\n'));
    }

    [Theory]
    [InlineData("--size 800x600 --after 2.5 --screenshot a.png", true)]
    [InlineData("--size 800", false)]
    [InlineData("--size -8x5", false)]
    [InlineData("--after", false)]
    [InlineData("--other 1", false)]
    public void Switches_are_understood_or_refused(string line, bool understood) =>
        Assert.Equal(understood, Options.Parse(line.Split(' ')) is not null);
}
