namespace Hotfix.Game.UI.Home;

/// <summary>What the player is about to merge, and what would come of it.</summary>
public sealed record MergeTipsContext(int GoodsId, int NextGoodsId);
