namespace GameEngine;

/// <summary>What the bytes of a packed file are.</summary>
public enum FileKind : byte
{
    Bytes,
    Template,
}
