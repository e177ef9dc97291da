/*
 * Holds one reward as an immutable value, compared by its three fields, and translates its type
 * into a resource through a static map.
 */
namespace Hotfix.Common.Constant;

public readonly record struct Reward(RewardTypeDef RewardType, int GoodsId, int Count)
{
    /// <summary>
    /// A cast cannot replace this map: Power is 4 as a reward but 7 as a resource.
    /// </summary>
    public static readonly IReadOnlyDictionary<RewardTypeDef, ResourceType> ResourceTypeMap = new Dictionary<RewardTypeDef, ResourceType>
    {
        [RewardTypeDef.Diamond] = ResourceType.Diamond,
        [RewardTypeDef.Gold] = ResourceType.Gold,
        [RewardTypeDef.Power] = ResourceType.Power,
        [RewardTypeDef.ActivityPower] = ResourceType.Power,
    };

    /// <summary>Returns None for goods and tickets.</summary>
    public ResourceType GetResourceType() => ResourceTypeMap.GetValueOrDefault(RewardType, ResourceType.None);
}
