using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Reads the JSON files that the game starts with. The content build reads them too, to find mistakes.</summary>
public static class JsonFile
{
    private static readonly JsonSerializerOptions _options = new() { RespectNullableAnnotations = true };
    private static readonly JsonSerializerOptions _strictOptions = new(_options)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>Reads the file that is named after its type.</summary>
    /// <param name="text">The content of the file.</param>
    /// <param name="isStrict">Refuses unknown keys, which are ignored otherwise.</param>
    /// <exception cref="JsonFileException">The text has a mistake.</exception>
    public static T Parse<T>(string text, bool isStrict = false)
        where T : new()
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, isStrict ? _strictOptions : _options) ?? new();
        }
        catch (JsonException error)
        {
            throw new JsonFileException($"{typeof(T).Name}.json", error);
        }
    }
}
