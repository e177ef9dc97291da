namespace Hotfix.Game.Modules;

/// <summary>Goods that a spirit carries.</summary>
public sealed record SpiritGoodsContext(int GoodsId, int GoodsCount);
