namespace GameEngine;

/// <summary>The format of a file in the pack.</summary>
public enum FileKind : byte
{
    Bytes,
    Template,
}
