using System.Text.Json;

namespace Game;

/// <summary>A mistake in a JSON file, described for whoever edited it. Line and column count from 1.</summary>
public sealed class JsonFileException(string file, JsonException error) : Exception(error.Message, error)
{
    public int Line { get; } = (int)(error.LineNumber ?? 0) + 1;
    public int Column { get; } = (int)(error.BytePositionInLine ?? 0) + 1;

    /// <summary>The parser's text for wrong syntax, without the position that it appends; otherwise the key.</summary>
    public string Problem { get; } =
        error.InnerException is JsonException syntax
            ? syntax.Message.Split(" LineNumber:")[0]
            : $"\"{error.Path?.TrimStart('$', '.')}\" is unknown or has a value of the wrong kind.";

    public override string Message => $"{file}, line {Line}: {Problem}";
}
