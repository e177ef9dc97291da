namespace Hotfix.Game.Objects.Goods;

/// <summary>The item to show, and whether its view comes up or simply stands there.</summary>
public sealed record GoodsViewContext(ulong EntityId, GoodsViewState InitState);
