namespace Hotfix.Game.UI.Orders;

/// <summary>Which almanac a cell offers, and to whom.</summary>
public sealed record ExpBookItemContext(int NpcId, int NpcLevel, int ExpBookId);
