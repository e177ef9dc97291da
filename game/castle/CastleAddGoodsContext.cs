namespace Hotfix.Common.Utils;

/// <summary>One kind of goods that a castle yields at a level.</summary>
/// <param name="Level">Of the castle.</param>
/// <param name="GoodsId">What it yields.</param>
/// <param name="GoodsCount">How many.</param>
/// <param name="AddGoodsCount">How many more than at the level before, where that was asked for.</param>
public sealed record CastleAddGoodsContext(int Level, int GoodsId, int GoodsCount, int AddGoodsCount = 0);
