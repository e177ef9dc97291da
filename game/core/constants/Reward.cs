namespace Hotfix.Common.Constant;

public readonly record struct Reward(RewardTypeDef RewardType, int GoodsId, int Count)
{
    /// <summary>None for goods and tickets.</summary>
    public ResourceType GetResourceType() =>
        RewardType switch
        {
            RewardTypeDef.Diamond => ResourceType.Diamond,
            RewardTypeDef.Gold => ResourceType.Gold,
            RewardTypeDef.Power or RewardTypeDef.ActivityPower => ResourceType.Power,
            _ => ResourceType.None,
        };
}
