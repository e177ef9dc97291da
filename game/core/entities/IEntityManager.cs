namespace Hotfix.Engine.Entity;

/// <summary>All entities by type and id. Whoever holds one may keep it after it was destroyed here.</summary>
public interface IEntityManager
{
    /// <summary>Null when the entity does not accept the context.</summary>
    T? CreateEntity<T>(object? context = null)
        where T : EntityBase, new();

    void DestroyEntity(EntityBase entity);
    void DestroyAllEntities();
    void DestroyAllEntities(EntityType entityType);

    T? GetEntity<T>(EntityType entityType, ulong eId)
        where T : EntityBase;

    /// <summary>The first one that the filter accepts.</summary>
    T? GetEntity<T>(EntityType entityType, Func<T, bool> filter)
        where T : EntityBase;

    /// <summary>A list of its own, so that entities may come and go while it is walked.</summary>
    List<T> GetEntities<T>(EntityType entityType)
        where T : EntityBase;
    List<T> GetEntities<T>(EntityType entityType, Func<T, bool> filter)
        where T : EntityBase;

    EntityBase? GetSingleEntity(EntityType entityType);
}
