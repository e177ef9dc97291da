namespace Hotfix.Game.Modules;

/// <summary>Offers no gifts yet.</summary>
public sealed class GiftTriggersModule : ModuleBase;
