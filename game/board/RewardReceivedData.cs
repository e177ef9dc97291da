namespace Hotfix.Game.Modules;

/// <summary>One part of a reward that the player has got: so much of something, or the bubble that holds the goods.</summary>
public sealed record RewardReceivedData(RewardTypeDef RewardType, int ResourceDeltaValue, ulong BubbleId = 0);
