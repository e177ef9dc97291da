namespace Hotfix.Game.Common.EventContexts;

/// <summary>A lesson pins the items on these cells, or frees them.</summary>
public sealed record GuideBanGoodsMovingMessage(bool IsReset, List<Cell> Grids);
