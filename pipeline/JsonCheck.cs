using System.Text.Json;
using Game;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using LocalServer;

namespace ContentBuild;

/// <summary>Checks JSON files. Nothing is made of them, so without this the game would be the first to find a mistake.</summary>
internal static class JsonCheck
{
    /// <param name="path">The file's path, as errors show it. Its name says what it must hold.</param>
    public static void Run(string path, string text, Diagnostics diagnostics)
    {
        try
        {
            switch (Path.GetFileName(path))
            {
                case "GameConfig.json":
                    if (!JsonFile.Parse<GameConfig>(text, isStrict: true).HasLogLevel)
                        diagnostics.Error(path, LineOf("\"verbose\"", text), 1, "\"verbose\" must be 1, 2, 4, 8 or 16.");
                    break;
                case "GameSettings.json":
                    JsonFile.Parse<GameSettings>(text, isStrict: true);
                    break;
                case "calendar.json":
                    RequireMessage(Calendar.Descriptor, path, text, diagnostics);
                    break;
                case "starter.json":
                    RequireMessage(Starter.Descriptor, path, text, diagnostics);
                    break;
                default:
                    JsonFile.Parse<JsonElement>(text);
                    break;
            }
        }
        catch (JsonFileException mistake)
        {
            diagnostics.Error(path, mistake.Line, mistake.Column, mistake.Problem);
        }
    }

    /// <summary>Parses a text as the server does.</summary>
    private static void RequireMessage(MessageDescriptor type, string path, string text, Diagnostics diagnostics)
    {
        JsonFile.Parse<JsonElement>(text); // describes wrong syntax better
        var reader = new StringReader(text);
        try
        {
            JsonParser.Default.Parse(reader, type);
        }
        catch (InvalidProtocolBufferException mistake)
        {
            // The parser names no place, but it has read up to the mistake.
            string read = text[..^reader.ReadToEnd().Length];
            diagnostics.Error(path, read.Count(letter => letter == '\n') + 1, read.Length - read.LastIndexOf('\n'), mistake.Message);
        }
    }

    private static int LineOf(string part, string text) => text.Split(part)[0].Count(letter => letter == '\n') + 1;
}
