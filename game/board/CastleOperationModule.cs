namespace Hotfix.Game.Modules;

/// <summary>The castles that the player has, in the order in which they came. One may be named twice or be gone: look it up.</summary>
public sealed class CastleOperationModule : ModuleBase
{
    private readonly List<ulong> _castleEntityIds = [];

    public void AddCastleEntity(ulong entityId) => _castleEntityIds.Add(entityId);

    public IReadOnlyList<ulong> GetAllCastle() => _castleEntityIds;
}
