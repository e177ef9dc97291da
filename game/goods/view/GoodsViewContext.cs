namespace Hotfix.Game.Objects.Goods;

/// <summary>The item to show, and whether its view starts with the appear animation.</summary>
public sealed record GoodsViewContext(ulong EntityId, GoodsViewState InitState);
