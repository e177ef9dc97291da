using GameEngine;

namespace Hotfix.Game.UI.Mystery;

/// <summary>A reward of a track that was just claimed, and the cell from which it flies.</summary>
public readonly record struct ThemeRewardInfo(Transform RewardTransform, int Id, RewardTypeDef Type, int Count);
