namespace Hotfix.Game.Entities;

/// <summary>Generates 32-bit ids, starting at 1.</summary>
public sealed class IdGenerator
{
    private int _currentId;

    /// <summary>Each read returns a new id.</summary>
    public int CurrendId => ++_currentId;
}
