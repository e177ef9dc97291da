using System.Text.Json;
using Game;

namespace ContentBuild;

/// <summary>Checks the JSON files. They are packed unchanged, so without this the game would be the first to find a mistake.</summary>
internal sealed class JsonCheck(ContentFolder content, Diagnostics diagnostics)
{
    public void Run()
    {
        foreach (string name in content.Named(".json"))
            Run(name, content.Text(name), diagnostics);
    }

    public static void Run(string name, string text, Diagnostics diagnostics)
    {
        try
        {
            switch (name)
            {
                case "Game/GameConfig.json":
                    if (!JsonFile.Parse<GameConfig>(text, isStrict: true).HasLogLevel)
                        diagnostics.Error(name, LineOf("\"verbose\"", text), 1, "\"verbose\" must be 1, 2, 4, 8 or 16.");
                    break;
                case "Game/GameSettings.json":
                    JsonFile.Parse<GameSettings>(text, isStrict: true);
                    break;
                default:
                    JsonFile.Parse<JsonElement>(text);
                    break;
            }
        }
        catch (JsonFileException mistake)
        {
            diagnostics.Error(name, mistake.Line, mistake.Column, mistake.Problem);
        }
    }

    private static int LineOf(string part, string text) => text.Split(part)[0].Count(letter => letter == '\n') + 1;
}
