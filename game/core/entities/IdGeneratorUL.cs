namespace Hotfix.Game.Entities;

/// <summary>Generates 64-bit ids, starting at 1 or after the value that was set.</summary>
public sealed class IdGeneratorUL
{
    private ulong _currentId;

    /// <summary>Each read returns a new id.</summary>
    public ulong CurrendId => ++_currentId;

    /// <summary>Returns the last id given out.</summary>
    public ulong GetCurrentId() => _currentId;

    public void SetCurrentId(ulong id) => _currentId = id;
}
