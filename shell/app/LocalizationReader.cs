using System.Text.Json.Nodes;
using GameEngine;
using Ostrel.Core.Localize;

namespace Hotfix.Engine.Localize;

/// <summary>The texts of a language from several JSON files, "dataDir/langCode" with each extension. A later file's text wins.</summary>
public sealed class LocalizationReader(string dataDir, IReadOnlyList<string> extensions) : ILocalizationReader
{
    /// <summary>Throws when a file is missing or holds no JSON object.</summary>
    public string ReadData(string langCode)
    {
        var texts = new JsonObject();
        foreach (string extension in extensions)
        foreach (var (id, text) in JsonNode.Parse(ReadText($"{dataDir}/{langCode}{extension}"))!.AsObject())
            texts[id] = text?.DeepClone();
        return texts.ToJsonString();
    }

    public static string ReadText(string path) =>
        GameLoop.Current.Assets.Pack.TryRead(path, out var bytes)
            ? new TextAsset(bytes).Text
            : throw new FileNotFoundException($"There is no asset \"{path}\".", path);
}
