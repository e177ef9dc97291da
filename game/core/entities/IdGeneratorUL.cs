namespace Hotfix.Game.Entities;

/// <summary>Counts up from 1, or on from what it is set to.</summary>
public sealed class IdGeneratorUL
{
    private ulong _currentId;

    /// <summary>Each read gives the next one.</summary>
    public ulong CurrendId => ++_currentId;

    /// <summary>The last one given out.</summary>
    public ulong GetCurrentId() => _currentId;

    public void SetCurrentId(ulong id) => _currentId = id;
}
