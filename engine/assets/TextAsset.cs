using System.Text;

namespace GameEngine;

/// <summary>A file as it is. Empty ones are valid.</summary>
public sealed class TextAsset(ReadOnlyMemory<byte> bytes)
{
    public ReadOnlyMemory<byte> Bytes => bytes;
    public string Text => Encoding.UTF8.GetString(bytes.Span);
}
