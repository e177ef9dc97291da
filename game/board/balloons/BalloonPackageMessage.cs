namespace Hotfix.Game.Modules;

/// <summary>An open offer: one more of these goods, over this cell.</summary>
public sealed record BalloonPackageMessage(int GoodsId, Cell Location);
