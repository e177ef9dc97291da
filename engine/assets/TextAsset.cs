using System.Text;

namespace GameEngine;

/// <summary>The bytes of a plain file, which may be empty.</summary>
public sealed class TextAsset(ReadOnlyMemory<byte> bytes)
{
    public string Text => Encoding.UTF8.GetString(bytes.Span);
}
