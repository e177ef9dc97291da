namespace Hotfix.Game.UI.Home;

/// <summary>The goods that the player is about to merge, and the result of that merge.</summary>
public sealed record MergeTipsContext(int GoodsId, int NextGoodsId);
