/*
 * Registers entities in buckets by type and, within a bucket, by id. Creation goes through
 * EntityBase.CreateEntity, and an entity enters its bucket only after its properties were set up.
 * Lookups give null or an empty list when nothing matches. Destroying only drops the manager's
 * reference, and deactivation drops them all.
 */
namespace Hotfix.Engine.Entity;

public sealed class EntityManager : ClientManager, IEntityManager
{
    private readonly Dictionary<EntityType, Dictionary<ulong, EntityBase>> _entities = [];

    public override Task Activate() => Task.CompletedTask;

    public override Task Deactivate()
    {
        DestroyAllEntities();
        return Task.CompletedTask;
    }

    public T? CreateEntity<T>(object? context = null)
        where T : EntityBase, new() => (T?)CreateEntity(typeof(T), context);

    public EntityBase? CreateEntity(Type type, object? context = null)
    {
        if (EntityBase.CreateEntity(type, context) is not { } entity)
        {
            Logger.Warning(LogTagDef.View, "CreateEntity Instance {0} failed", type);
            return null;
        }
        // Type and id are read only now because GoodsEntity gets its index during initialization;
        // before that, its id would be 0.
        if (!_entities.TryGetValue(entity.GetEntityType(), out var bucket))
            _entities[entity.GetEntityType()] = bucket = [];
        // An entity with the same type and id is replaced without an error.
        bucket[entity.EntityId] = entity;
        return entity;
    }

    public void DestroyEntity(EntityBase entity)
    {
        if (_entities.TryGetValue(entity.GetEntityType(), out var bucket))
            bucket.Remove(entity.EntityId);
    }

    public void DestroyAllEntities() => _entities.Clear();

    public void DestroyAllEntities(EntityType entityType) => _entities.Remove(entityType);

    public T? GetEntity<T>(EntityType entityType, ulong eId)
        where T : EntityBase => _entities.TryGetValue(entityType, out var bucket) ? bucket.GetValueOrDefault(eId) as T : null;

    public T? GetEntity<T>(EntityType entityType, Func<T, bool> filter)
        where T : EntityBase
    {
        if (_entities.TryGetValue(entityType, out var bucket))
            foreach (var entity in bucket.Values)
                if (entity is T found && filter(found))
                    return found;
        return null;
    }

    public List<T> GetEntities<T>(EntityType entityType)
        where T : EntityBase => GetEntities<T>(entityType, static _ => true);

    /// <summary>
    /// ToList takes a snapshot, so a caller may destroy entities while looping over the result.
    /// </summary>
    public List<T> GetEntities<T>(EntityType entityType, Func<T, bool> filter)
        where T : EntityBase => _entities.TryGetValue(entityType, out var bucket) ? bucket.Values.OfType<T>().Where(filter).ToList() : [];

    /// <summary>
    /// With several entities in the bucket, which one comes back is not guaranteed.
    /// </summary>
    public EntityBase? GetSingleEntity(EntityType entityType) =>
        _entities.TryGetValue(entityType, out var bucket) ? bucket.Values.FirstOrDefault() : null;
}
