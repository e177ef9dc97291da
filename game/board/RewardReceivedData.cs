namespace Hotfix.Game.Modules;

/// <summary>One granted part of a reward: an amount of a resource, or the bubble that holds the goods.</summary>
public sealed record RewardReceivedData(RewardTypeDef RewardType, int ResourceDeltaValue, ulong BubbleId = 0);
