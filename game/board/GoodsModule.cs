namespace Hotfix.Game.Modules;

/// <summary>Has no board yet.</summary>
public sealed class GoodsModule : ModuleBase;
