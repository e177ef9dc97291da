using System.Globalization;

namespace Desktop;

/// <summary>The command-line options.</summary>
internal sealed record Options
{
    public const string Help = """
        --size 1600x900          size of the window
        --screenshot game.png    saves a picture and ends
        --after 5                so many seconds after the start; 1 if not said
        --graphics card          draws as for a graphics card; "software" draws as without one
        """;

    public (int Width, int Height)? Size { get; private set; }
    public string? Screenshot { get; private set; }
    public double After { get; private set; } = 1;

    /// <summary>Null lets the window find out.</summary>
    public bool? DrawsInSoftware { get; private set; }

    /// <summary>Returns null and the argument that is invalid.</summary>
    public static Options? Parse(string[] arguments, out string invalid)
    {
        var options = new Options();
        foreach (string[] option in arguments.Chunk(2))
            if (option is not [var name, var value] || !options.Set(name, value))
            {
                invalid = string.Join(' ', option);
                return null;
            }
        invalid = "";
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
            case "--graphics" when value is "card" or "software":
                DrawsInSoftware = value == "software";
                return true;
            default:
                return false;
        }
    }
}
