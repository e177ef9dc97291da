namespace Hotfix.Game.Entities;

/// <summary>Something that the game keeps track of: the player, an island, an item, a hero.</summary>
public abstract class EntityBase : PropertyComponent
{
    private static readonly IdGeneratorUL _idGenerator = new();
    private readonly ulong _entityId = _idGenerator.CurrendId;

    public virtual ulong EntityId => _entityId;

    public virtual EntityType GetEntityType() => EntityType.Undefined;

    /// <summary>False when the context is of no use; the entity is dropped then.</summary>
    public abstract bool InitializeProperties(object? context);
}
