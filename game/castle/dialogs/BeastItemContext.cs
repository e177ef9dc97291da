namespace Hotfix.Game.UI.Castle;

/// <summary>The rewards of one level, and the level that the castle has reached.</summary>
public sealed record BeastItemContext(List<CastleAddGoodsContext> CastleAddGoodsContexts, int Level);
