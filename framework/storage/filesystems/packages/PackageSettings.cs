using System.Text.Json;

namespace Ostrel.Core.FileSystems;

/// <summary>The file PackageSettings.json beside the program. It is not in the content, because tools pack files without a game.</summary>
/// <param name="DefaultKey">The scrambling key when the caller gives none. Each block stores its key, so older packages stay readable.</param>
public sealed record PackageSettings(long DefaultKey)
{
    public static PackageSettings Load() =>
        JsonSerializer.Deserialize<PackageSettings>(
            File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "PackageSettings.json")),
            JsonSerializerOptions.Web
        ) ?? throw new InvalidDataException("PackageSettings.json is empty.");
}
