namespace Hotfix.Common.Utils;

/// <summary>One kind of goods that a castle yields at a level.</summary>
/// <param name="Level">The castle's level.</param>
/// <param name="GoodsId">The goods that it yields.</param>
/// <param name="GoodsCount">How many of them.</param>
/// <param name="AddGoodsCount">The increase over the level before. Only <see cref="CastleUtils.ParseNextLevelGoodsAndAddGoods"/> fills it.</param>
public sealed record CastleAddGoodsContext(int Level, int GoodsId, int GoodsCount, int AddGoodsCount = 0);
