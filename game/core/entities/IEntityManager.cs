namespace Hotfix.Engine.Entity;

/// <summary>Holds all entities by type and id. References to an entity stay usable after it is destroyed here.</summary>
public interface IEntityManager
{
    /// <summary>Returns null when the entity does not accept the context.</summary>
    T? CreateEntity<T>(object? context = null)
        where T : EntityBase, new();

    void DestroyEntity(EntityBase entity);
    void DestroyAllEntities();
    void DestroyAllEntities(EntityType entityType);

    T? GetEntity<T>(EntityType entityType, ulong eId)
        where T : EntityBase;

    /// <summary>Returns the first entity that the filter accepts, or null.</summary>
    T? GetEntity<T>(EntityType entityType, Func<T, bool> filter)
        where T : EntityBase;

    /// <summary>Returns a copy, so entities may be created and destroyed while the caller iterates.</summary>
    List<T> GetEntities<T>(EntityType entityType)
        where T : EntityBase;
    List<T> GetEntities<T>(EntityType entityType, Func<T, bool> filter)
        where T : EntityBase;

    EntityBase? GetSingleEntity(EntityType entityType);

    EntityBase? CreateEntity(Type type, object? context = null);

    EntityBase? GetEntity(EntityType entityType, ulong eId) => GetEntity<EntityBase>(entityType, eId);

    EntityBase? GetEntity(EntityType entityType, Func<EntityBase, bool> filter) => GetEntity<EntityBase>(entityType, filter);

    List<EntityBase> GetEntities(EntityType entityType) => GetEntities<EntityBase>(entityType);

    List<EntityBase> GetEntities(EntityType entityType, Func<EntityBase, bool> filter) => GetEntities<EntityBase>(entityType, filter);
}
