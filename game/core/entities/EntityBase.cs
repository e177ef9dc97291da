namespace Hotfix.Game.Entities;

/// <summary>A model object with properties: the player, an island, an item or a hero.</summary>
public abstract class EntityBase : PropertyComponent
{
    private static readonly IdGeneratorUL _idGenerator = new();
    private readonly ulong _entityId = _idGenerator.CurrendId;

    public virtual ulong EntityId => _entityId;

    public virtual EntityType GetEntityType() => EntityType.Undefined;

    /// <summary>Returns false when the entity cannot be set up from the context; it is then discarded.</summary>
    public abstract bool InitializeProperties(object? context);

    /// <summary>Returns null, with a warning, when the class is no entity or refuses the context.</summary>
    public static EntityBase? CreateEntity(Type type, object? context)
    {
        Logger.Debug(LogTagDef.View, $"CreateEntity Instance {type}");
        if (Activator.CreateInstance(type) is not EntityBase entity)
        {
            Logger.Warning(LogTagDef.Game, "CreateEntity Instance {0} failed", type);
            return null;
        }
        if (entity.InitializeProperties(context))
            return entity;
        Logger.Warning(LogTagDef.Game, "CreateEntity Type {0} Initialize Properties failed", type);
        return null;
    }
}
