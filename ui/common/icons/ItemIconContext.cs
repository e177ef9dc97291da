/*
 * Carries what an icon should draw, from the caller to the view that draws it. The setters are
 * private, so callers fill a value through the factory methods. ItemIconDataType tells the view
 * which of the other fields to read, and ItemType selects the view class. A default value equals a
 * Simple context without a path.
 */
namespace Hotfix.Game.UI.Common.ItemIcon;

/// <summary>Describes what an <see cref="ItemIcon"/> shows: a sprite, an item on the board, a kind of goods, or a resource.</summary>
public readonly record struct ItemIconContext
{
    public ItemIconDataType ItemIconDataType { get; private init; }
    public string? IconPath { get; private init; }
    public EntityType EntityType { get; private init; }
    /// <summary>
    /// Only the id is kept, and the goods view looks the entity up again when it refreshes, so the
    /// entity must still exist then.
    /// </summary>
    public ulong EntityId { get; private init; }
    public ItemIconType ItemType { get; private init; }
    public int ItemConfigId { get; private init; }
    public ResourceType ResourceType { get; private init; }
    public int Quantity { get; private init; }

    public static ItemIconContext Simple(string path) => new() { ItemIconDataType = ItemIconDataType.Simple, IconPath = path };

    /// <summary>
    /// The quantity is read once, here, so a later change of the entity needs a new context. Entity
    /// types other than Goods throw.
    /// </summary>
    public static ItemIconContext FromEntity(EntityType entityType, ulong entityId) =>
        new()
        {
            ItemIconDataType = ItemIconDataType.FromEntity,
            EntityType = entityType,
            EntityId = entityId,
            ItemType = EntityTypeToItemType(entityType),
            Quantity = GetEntityQuantity(entityType, entityId),
        };

    public static ItemIconContext FromConfig(ItemIconType itemType, int configId, int quantity) =>
        new()
        {
            ItemIconDataType = ItemIconDataType.FromConfig,
            ItemType = itemType,
            ItemConfigId = configId,
            Quantity = quantity,
        };

    public static ItemIconContext FromResource(ResourceType resourceType, int quantity) =>
        new()
        {
            ItemIconDataType = ItemIconDataType.FromResource,
            ItemType = ItemIconType.Resource,
            ResourceType = resourceType,
            Quantity = quantity,
        };

    /// <summary>
    /// A goods reward with id 12 and count 3 becomes a Goods context with config id 12 and quantity
    /// 3. Other reward types are mapped to a resource and carry no config id.
    /// </summary>
    public static ItemIconContext FromReward(Reward reward) =>
        reward.RewardType == RewardTypeDef.Goods
            ? FromConfig(ItemIconType.Goods, reward.GoodsId, reward.Count)
            : FromResource(RewardUtils.GetResourceTypeByRewardType(reward.RewardType), reward.Count);

    public static ItemIconType EntityTypeToItemType(EntityType entityType) =>
        entityType == EntityType.Goods ? ItemIconType.Goods : throw new ArgumentOutOfRangeException(nameof(entityType), entityType, null);

    /// <summary>
    /// The entity must exist, since its property is read without a check for null.
    /// </summary>
    public static int GetEntityQuantity(EntityType entityType, ulong entityId) =>
        entityType == EntityType.Goods
            ? HotfixApp
                .Instance()
                .GetEntityManager()
                .GetEntity<GoodsEntity>(entityType, entityId)!
                .GetIntProperty(GoodsPropertyType.Quantity, 0)
            : throw new ArgumentOutOfRangeException(nameof(entityType), entityType, null);
}
