using System.Globalization;

namespace Preview;

/// <summary>What the command line asks for.</summary>
internal sealed record Options(string Output, List<string> Templates)
{
    public const string Help = """
        dotnet run --project tools/preview -- out.png UI/UICommon/Dialogs/Prefabs/MessageDialog.prefab
          several templates make a sheet of several pictures
          --language German      another column of the texts
          --at 0.5               after so many seconds (0.7)
          --frames 8             so many moments side by side, up to --at
          --play Clip            plays this clip instead of what runs by itself
          --show-hidden          inactive objects, too
          --zoom 0.25            how large the board is seen
          --scale 2              pixels for one unit of the screen
        """;

    public string Language { get; private set; } = "English";
    public float At { get; private set; } = .7f;
    public int Frames { get; private set; } = 1;
    public string? Play { get; private set; }
    public bool ShowHidden { get; private set; }
    public float Zoom { get; private set; } = 1;
    public float Scale { get; private set; } = 1;

    public static Options? Read(string[] args)
    {
        if (args.Length < 2)
            return null;
        var options = new Options(args[0], []);
        for (int i = 1; i < args.Length; i++)
            switch (args[i])
            {
                case "--language":
                    options.Language = args[++i];
                    break;
                case "--at":
                    options.At = Number(args[++i]);
                    break;
                case "--frames":
                    options.Frames = int.Parse(args[++i], CultureInfo.InvariantCulture);
                    break;
                case "--play":
                    options.Play = args[++i];
                    break;
                case "--show-hidden":
                    options.ShowHidden = true;
                    break;
                case "--zoom":
                    options.Zoom = Number(args[++i]);
                    break;
                case "--scale":
                    options.Scale = Number(args[++i]);
                    break;
                default:
                    options.Templates.Add(args[i].Replace("content/", ""));
                    break;
            }
        return options.Templates.Count > 0 ? options : null;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
