using System.Globalization;

namespace Desktop;

/// <summary>The command-line options.</summary>
internal sealed record Options
{
    public const string Help = """
        --size 1600x900          size of the window
        --screenshot game.png    saves a picture and ends
        --after 5                so many seconds after the start; 1 if not said
        """;

    public (int Width, int Height)? Size { get; private set; }
    public string? Screenshot { get; private set; }
    public double After { get; private set; } = 1;

    /// <summary>Returns null when an argument is invalid.</summary>
    public static Options? Parse(string[] arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i += 2)
            if (i + 1 == arguments.Length || !options.Set(arguments[i], arguments[i + 1]))
                return null;
        return options;
    }

    private bool Set(string name, string value)
    {
        switch (name)
        {
            case "--size"
                when value.Split('x') is [var width, var height]
                    && int.TryParse(width, out int w)
                    && int.TryParse(height, out int h)
                    && w > 0
                    && h > 0:
                Size = (w, h);
                return true;
            case "--screenshot":
                Screenshot = value;
                return true;
            case "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out double seconds):
                After = seconds;
                return true;
            default:
                return false;
        }
    }
}
