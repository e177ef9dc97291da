namespace Hotfix.Game.Modules;

/// <summary>
/// The entity ids of the player's castles, in order of registration. An id may be listed twice or belong to a removed castle.
/// </summary>
public sealed class CastleOperationModule : ModuleBase
{
    private readonly List<ulong> _castleEntityIds = [];

    public void AddCastleEntity(ulong entityId) => _castleEntityIds.Add(entityId);

    public IReadOnlyList<ulong> GetAllCastle() => _castleEntityIds;
}
