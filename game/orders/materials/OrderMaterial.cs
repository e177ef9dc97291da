namespace Hotfix.Game.Modules;

/// <summary>One line of a recipe or of a purchase of materials.</summary>
public sealed record OrderMaterial(int GoodsId, int GoodsNumber);
