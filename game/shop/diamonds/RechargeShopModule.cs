namespace Hotfix.Game.Modules;

/// <summary>Sells nothing yet.</summary>
public sealed class RechargeShopModule : ModuleBase;
