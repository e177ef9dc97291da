namespace Hotfix.Game.Modules;

/// <summary>Counts no purchases yet.</summary>
public sealed class PayRecordModule : ModuleBase;
