namespace Hotfix.Game.UI.Shop;

/// <summary>Not built yet.</summary>
public sealed class RechargeShopPanel : UIPanel;
